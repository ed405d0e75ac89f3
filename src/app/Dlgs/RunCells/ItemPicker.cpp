/*
 * Runs the panel through opening, choosing and closing. Opening slides it in and then builds the
 * cells, a tap on a filled cell describes it and tells the bar whether to offer its slots, and
 * closing slides it out and drops the cells. The cell list doubles as the open state, so it is
 * filled only after the slide in and emptied after the slide out.
 */
#include "app/Dlgs/RunCells/ItemPicker.h"

#include <algorithm>

#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

constexpr int kBarSlots = 4;  ///< so many items, or fewer, all count as being on the bar
constexpr int kFewestRows = 4;
constexpr double kSlide = 314;
constexpr double kSlideSeconds = 0.3;

}  // namespace

ItemPicker::ItemPicker(Bar bar) : bar_(std::move(bar)), view_(addLayout("ui/daojuxuanzeUI.json")) {
  view_.button("dakai").onClick([this] { onViewSelectItemPanel(); });
  view_.button("shouqi").onClick([this] { onDisviewSelectItemPanel(); });
}

Task ItemPicker::onViewSelectItemPanel() {
  bar_.opening();
  // Hidden before the slide, so that a second tap cannot start it again while the panel moves.
  // Closing does the same with its own button.
  view_.hide("dakai");
  co_await perform(view_.widget("mianban"), moveBy(kSlideSeconds, {-kSlide, 0}));
  view_.show("shouqi");
  createSelectItemList();
}

Task ItemPicker::onDisviewSelectItemPanel() {
  view_.hide("shouqi");
  co_await perform(view_.widget("mianban"), moveBy(kSlideSeconds, {kSlide, 0}));
  view_.show("dakai").hide("shuoming").list("daoju").clear();
  // Emptying this ends the state in which a tap on a slot means "put it here".
  selectItemUnits_.clear();
  bar_.offerSlots(false);
}

void ItemPicker::createSelectItemList() {
  const std::vector<ItemCount> items = playerdata.getAllUseItems();
  // Set before the cells are made, because `IsHasInShortcut` reads it for each of them.
  allUseItemNum_ = int(items.size());
  ListView& list = view_.list("daoju");
  for (const ItemCount& item : items) {
    ItemShortcutUnit& cell = list.addCell<ItemShortcutUnit>(ItemShortBar{item.itemID, item.num});
    cell.setUsing(IsHasInShortcut(item.itemID));
    cell.onTap([this, &cell] { SelectAItemForAddShotcut(cell); });
    selectItemUnits_.push_back(cell);
  }
  const int columns = list.grid().columns;
  // Rounds up to whole rows. With 5 columns, 21 items give (21 + 4) / 5 = 5 rows, so 4 empty cells
  // follow.
  const int rows = std::max(kFewestRows, (allUseItemNum_ + columns - 1) / columns);
  while (std::ssize(selectItemUnits_) < rows * columns)
    selectItemUnits_.push_back(list.addCell<ItemShortcutUnit>(std::nullopt));
}

void ItemPicker::SelectAItemForAddShotcut(ItemShortcutUnit& cell) {
  if (chosen_.is(cell)) return;
  chosen_.select(cell);
  showItemWords(view_.widget("shuoming"), cell.itemID());
  // An item that already counts as being on the bar is not offered a slot.
  bar_.offerSlots(!IsHasInShortcut(cell.itemID()));
}

bool ItemPicker::IsHasInShortcut(int itemID) const {
  return allUseItemNum_ <= kBarSlots || bar_.holds(itemID);
}

int ItemPicker::chosenItem() const {
  return chosen_ ? chosen_->itemID() : 0;
}

void ItemPicker::showReplaced(int formerItemID) {
  // Empty cells have the id 0 and ignore `setUsing`, so a former item of 0 marks nothing.
  for (const auto& cell : selectItemUnits_)
    if (cell->itemID() == formerItemID) cell->setUsing(false);
  if (chosen_) chosen_->setUsing(true);
}

}  // namespace app
