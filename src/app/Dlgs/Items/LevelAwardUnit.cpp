/*
 * Builds the cell of a reward with two marks that exclude each other, "duigou" and "xuankuang". An
 * empty cell takes no tap and no caption.
 */
#include "app/Dlgs/Items/LevelAwardUnit.h"

#include "app/Dlgs/Items/RewardPopups.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// The dialog or layer that a node stands in.
Node& screenAround(Node& node) {
  // Stops one step below the root: for root, dialog, panel, cell it gives the dialog.
  Node* screen = &node;
  while (screen->parent() && screen->parent()->parent()) screen = screen->parent();
  return *screen;
}

}  // namespace

LevelAwardUnit::LevelAwardUnit(const RewardItem& reward) : ItemIcon(reward, kStyle) {
  // The screen is looked up at the tap, as a cell under construction has no parent yet.
  if (!isEmpty()) onTap([this] { showRewardDetail(this->reward(), screenAround(*this)); });
}

void LevelAwardUnit::setHasGet() {
  setMark("xuankuang", false);
  setMark("duigou", true);
}

void LevelAwardUnit::setCanGet() {
  setMark("duigou", false);
  setMark("xuankuang", true);
}

void LevelAwardUnit::setMingZi(std::string_view text) {
  if (!isEmpty()) view().show("mingzi1").text("mingzitxt").set(text);
}

}  // namespace app
