#pragma once
#include <vector>

#include "app/Dlgs/Cards/CardCell.h"
#include "platform/widgets/ListView.h"

namespace app {

/// Which of the small cells shows a card.
enum class CardFace { Skill, Talent };
/// A `SkUnit` or a `TianfuUnit`, whose tap only tells.
NodePtr<CardCell> makeCardCell(CardFace face, CardUse use, const Card& card, CardCell::Tap tap = {});

/// A scrolling list of cards, four to a row, filled up with empty slots to whole rows and at least three.
///
///   Panel& holder = view.panel("kabao");
///   holder.add<CardGrid>(holder.size(), CardUse::Pack, tap).show(cards);
class CardGrid : public ListView {
 public:
  static constexpr double kWidth = 628;  ///< what the holder needs

  CardGrid(Vec2 size, CardUse use, CardCell::Tap tap, CardFace face = CardFace::Skill);

  /// Shows these cards, from the top.
  void show(const std::vector<Card>& cards);
  /// The same after a change of the pack: a card that was not listed before is marked as new.
  void update(const std::vector<Card>& cards);
  /// Lets what it shows come up from below.
  void slideIn();

  /// The cell of a learned card, or nothing.
  CardCell* cellOf(uint32_t onlyID);

 private:
  CardUse use_;
  CardCell::Tap tap_;
  CardFace face_;
  std::vector<Handle<CardCell>> cells_;  ///< without the empty slots
};

}  // namespace app
