#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Cards/Card.h"

namespace app {

struct SkillRow;

/// The full face of a card. Its figures are what the current hero would make of it.
class SkUnit1 : public BaseSprite {
 public:
  /// Whether the card's figure stands in the row of what it is, or always in that of damage.
  enum class Figure { ByKind, AsDamage };

  explicit SkUnit1(const Card& card, Figure figure = Figure::ByKind);

 private:
  void showType(const SkillRow& skill);
  void showCost(const SkillRow& skill, int level);
  void showTexts(const SkillRow& skill, int level, Figure figure);

  Layout& view_;
};

}  // namespace app
