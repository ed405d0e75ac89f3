#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct SkillRow;

/// One skill in a monster's information.
class MonsterSkillCard : public BaseSprite {
 public:
  explicit MonsterSkillCard(const SkillRow& skill);

  /// Marks it as what the monster will do next.
  void setYituArrow(bool visible);
  void SetSelectedVisible(bool visible);

 private:
  Layout& view_;
  std::string_view frame_;
};

/// Shows the flag "zhudong" or "beidong" of a layout, by the type of a skill; neither for another type.
void showSkillType(Widget& view, int type);

}  // namespace app
