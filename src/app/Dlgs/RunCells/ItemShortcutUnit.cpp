/*
 * Draws an item with its count, or an empty place from a different layout. The choice is made once
 * in the constructor, and the optional entry then guards the methods that touch widgets of the
 * filled layout. Changes of the entry pass through `UpdateUnit`, which redraws and flashes.
 */
#include "app/Dlgs/RunCells/ItemShortcutUnit.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTypesUsedOnHero[] = {6, 9, 10, 15, 16, 19};
constexpr double kIconWidth = 50;

}  // namespace

ItemShortcutUnit::ItemShortcutUnit(std::optional<ItemShortBar> entry)
    : shortcutInfo_(entry), view_(addLayout(entry ? "ui/tubiao03.json" : "ui/tubiao04.json", "diban")) {
  if (entry) showEntry();
}

bool ItemShortcutUnit::isUseToOwner() const {
  const auto item = config.find<ItemRow>(itemID());
  // An id without a row, such as one the table does not list, counts as not used on the hero.
  return item && std::ranges::count(kTypesUsedOnHero, int(item->type)) > 0;
}

void ItemShortcutUnit::showEntry() {
  Panel& holder = view_.show("pinji6").panel("tupian");
  // The old picture goes first, since `UpdateUnit` draws into the same holder again.
  holder.removeChildren();
  if (const auto item = config.find<ItemRow>(itemID())) addPicture(holder, item->image).fitWidth(kIconWidth);
  view_.text("shuliangTxt").set(shortcutInfo_->num);
}

void ItemShortcutUnit::UpdateUnit(const ItemShortBar& entry) {
  // An empty place cannot be turned into a filled one here, because its layout was chosen at
  // construction.
  if (!shortcutInfo_ || (entry.itemID == shortcutInfo_->itemID && entry.num == shortcutInfo_->num)) return;
  shortcutInfo_ = entry;
  showEntry();
  flash();
}

void ItemShortcutUnit::flash() {
  playEffect(*this, EffectId::Sparkle, {.scale = 0.5});
}

void ItemShortcutUnit::SetSelected(bool selected) {
  // Returning on an unchanged state keeps the mark from fading in again.
  if (!shortcutInfo_ || selected == selected_) return;
  selected_ = selected;
  fadeInMark(view_.widget("kuankuang"), selected);
}

void ItemShortcutUnit::setUsing(bool inUse) {
  if (shortcutInfo_) view_.widget("lanweizhong").setVisible(inUse);
}

void showItemWords(Widget& panel, int itemID) {
  // Wrapped as a reward with only its id set, so that the name and description lookups for rewards
  // can be used.
  const RewardItem item{.itemID = itemID};
  panel.text("mingzi").set(nameOf(item));
  panel.text("miaoshu").set(descriptionOf(item));
  panel.setVisible(true);
}

}  // namespace app
