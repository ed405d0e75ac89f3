/*
 * Adds a reward's name to its icon, with the plate optional; an empty cell gets neither.
 */
#include "app/Dlgs/Items/BoxItemUnit.h"

#include "platform/widgets/Text.h"

namespace app {

BoxItemUnit::BoxItemUnit(const RewardItem& reward, Name name) : ItemIcon(reward, {.tier = false}) {
  if (isEmpty()) return;
  view().text("mingzitxt").set(nameOf(reward));
  setMark("mingzi1", name == Name::Shown);
}

}  // namespace app
