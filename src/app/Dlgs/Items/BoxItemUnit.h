#pragma once
#include "app/Dlgs/Items/ItemIcon.h"

namespace app {

/// The cell of a reward or an offer, with its name on a plate below it. An owner that wants taps calls
/// `onTap`.
class BoxItemUnit : public ItemIcon {
 public:
  enum class Name { Shown, Hidden };

  explicit BoxItemUnit(const RewardItem& reward, Name name = Name::Shown);

  void SetSelectedVisible(bool visible) { setMark("xuankuang", visible); }
  /// The cell's own look; what was added to it stays, such as the back of a card.
  void setUiVisible(bool visible) { view().setVisible(visible); }
  /// The name plate and the selection frame together.
  void setPlayerVisible(bool visible);
  /// Remembers a node that lies over the cell, until `removeDisplayMark` removes it.
  void setDisplayMark(Node& mark) { displayMark_ = mark; }
  void removeDisplayMark() { displayMark_.remove(); }

 private:
  Handle<Node> displayMark_;
};

}  // namespace app
