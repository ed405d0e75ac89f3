#pragma once
#include <functional>
#include <vector>

#include "app/Dlgs/Cards/CardCell.h"

namespace app {

/// One deal of offers: its cards in their slots, and whatever of them is in the air. It lies over the whole
/// dialog. Places count from 1; one that the deal does not have is ignored.
class OfferDeal : public Node {
 public:
  /// Puts the cell of an offer into its place. For skill 0 it may put none.
  using AddCell = std::function<CardCell*(Node& place, int skillID)>;

  /// Offers beyond the last slot are left out.
  OfferDeal(const std::vector<Handle<Node>>& slots, std::vector<int> skillIDs, AddCell addCell);
  /// Takes the deal off the screen, with all its steps that are still to come.
  void sweep();

  void layAtOnce();
  /// The cards appear face down in their slots and are turned.
  Task dealInPlace();
  /// The same with a flight from the draw pile, into which the discard pile may be shuffled first.
  Task dealFrom(Handle<Node> drawPile, Handle<Node> discardPile, bool reshuffles);
  /// All cards that still lie fly to the pile, one after the other.
  Task discardTo(Handle<Node> discardPile);

  /// Empties a place. With `leaveSlot` it shows the cell of skill 0.
  void take(int place, bool leaveSlot = false);
  void markMerges(const std::vector<Card>& pack);

  Node* slotAt(int place) const;
  CardCell* cellAt(int place) const;
  /// 0 for a cell that is no offer of this deal.
  int placeOfCell(const CardCell& cell) const;

 private:
  bool has(int place) const { return place >= 1 && place <= std::ssize(places_); }
  void showFace(int index);
  Task turnCards(std::optional<Vec2> pile);

  std::vector<int> skillIDs_;
  AddCell addCell_;
  std::vector<Handle<Node>> places_;  ///< its own node in each slot
  std::vector<Handle<CardCell>> cells_;
};

}  // namespace app
