#pragma once
#include <vector>

#include "app/Dlgs/Cards/CardCell.h"
#include "platform/widgets/ListView.h"

namespace app {

/// A scrolling list of cards, four to a row, filled up with empty slots to whole rows and at least three.
///
///   Panel& holder = view.panel("kabao");
///   holder.add<CardGrid>(holder.size(), CardUse::Pack, tap).show(cards);
class CardGrid : public ListView {
 public:
  static constexpr double kWidth = 628;  ///< what the holder needs

  CardGrid(Vec2 size, CardUse use, CardCell::Tap tap);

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
  std::vector<Handle<CardCell>> cells_;  ///< without the empty slots
};

}  // namespace app
