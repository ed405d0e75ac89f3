/*
 * Keeps the cells of the page, the worn slots and the selection in agreement. While browsing, a
 * tap on a cell goes through `browse` and one on a slot through `clearEquipOtherSelected`; both
 * mark their counterparts and then tell the owner. While choosing, taps only change `selectDels_`.
 * Turning the page calls the owner, who is expected to answer with `showPageOf`.
 */
#include "app/Dlgs/Inventory/SheetItems.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kPlaces = 3 * kItemsPerRow;
constexpr int kCandidateOrder = 21;

/// The slot that a cell's item is worn in; nothing for what is no equipment.
std::optional<int> slotOf(const ItemGrid& cell) {
  const auto row = config.find<EquipmentRow>(cell.itemInfo()->itemID);
  // A row in the equipment table isn't enough; the item's kind must agree as well.
  if (!row || kindOf(*cell.itemInfo()) != ItemKind::Equipment) return {};
  return int(row->position);
}

}  // namespace

SheetItems::SheetItems(Widget& view, Callbacks callbacks)
    : callbacks_(std::move(callbacks)),
      container_(view.widget("zhuangbeidiban_rongqi")),
      slots_(view, std::bind_front(&SheetItems::clearEquipOtherSelected, this)) {
  // Reads the member, because the parameter has been moved from. The slots and the cells hold
  // `this`, so the object must stay in place.
  pager_.wire(view, {.perPage = kPlaces}, callbacks_.pageTurned);
}

void SheetItems::showPageOf(const BagData::Items& items) {
  const auto page = pager_.pageOf(items);
  // What has left the page is no longer chosen: the player can't see its mark.
  std::erase_if(selectDels_, [&](uint32_t id) { return !std::ranges::count(page, id, &ItemInfo::onlyID); });
  ItemCells shown = fillItemPage(container_, kPlaces, page);
  // Compares the cell objects, not their items, and must do so before `cells_` is replaced. Cells
  // that were kept still have their taps, so only a changed page is wired.
  const bool same = std::ranges::equal(shown, cells_, {}, &Handle<ItemGrid>::get, &Handle<ItemGrid>::get);
  cells_ = std::move(shown);
  if (same) return;
  for (const auto& cell : cells_) wire(*cell);
}

ItemGrid* SheetItems::firstCell() const {
  return cells_.empty() ? nullptr : cells_.front().get();
}

// Gives a cell the tap of the current mode, so it has to run again for every cell when `choosing_`
// changes.
void SheetItems::wire(ItemGrid& cell) {
  if (!choosing_) {
    cell.onBrowse([this, &cell] { browse(cell); });
    return;
  }
  const uint32_t id = cell.itemInfo()->onlyID;
  cell.setChosen(std::ranges::count(selectDels_, id) > 0);
  cell.onToggle([this, id](bool chosen) {
    std::erase(selectDels_, id);
    if (chosen) selectDels_.push_back(id);
  });
}

void SheetItems::browse(ItemGrid& cell) {
  // A second tap on the selected cell leaves the marks alone but still reports the item.
  if (&cell != curSelect_.get()) clearOtherSelected(cell);
  callbacks_.listedTapped(*cell.itemInfo());
}

void SheetItems::clearOtherSelected(ItemGrid& cell) {
  const std::optional<int> slot = slotOf(cell);
  // The first check matters: for an item that is no equipment both optionals can be empty, and
  // they would compare equal. If slot 3 is chosen, a tap on a piece for slot 3 keeps all
  // candidates marked and moves the effect to it; a piece for slot 5 starts a new selection.
  if (slot && slot == chosenSlot_) {
    slots_.hideChoice();
    candidateEffect_.remove();
    candidateEffect_ = addEffect(cell, EffectId::EquipHighlight,
                                 {.clip = "beibaolan", .order = kCandidateOrder, .loop = Loop::Forever});
  } else {
    clearSelection();
    cell.SetSelectedVisible(true);
    cell.SetNewFlag();
  }
  // Set after `clearSelection`, which resets it and hides the target.
  curSelect_ = cell;
  if (slot) slots_.showTarget(*slot);
}

// `position` is a copy, so it survives when `clearSelection` resets `chosenSlot_`. An empty slot
// has no piece: its candidates are marked, but nothing is reported.
void SheetItems::clearEquipOtherSelected(int position, const std::shared_ptr<ItemInfo>& piece) {
  clearSelection();
  chosenSlot_ = position;
  const auto fits = [position](const Handle<ItemGrid>& cell) { return slotOf(*cell) == position; };
  for (const auto& cell : cells_) cell->SetSelectedVisible(fits(cell));
  slots_.showChoice(position, std::ranges::any_of(cells_, fits));
  if (piece) callbacks_.wornTapped(*piece);
}

void SheetItems::clearSelection() {
  for (const auto& cell : cells_) cell->SetSelectedVisible(false);
  curSelect_.reset();
  chosenSlot_.reset();
  candidateEffect_.remove();
  slots_.hideChoice();
  slots_.hideTarget();
}

void SheetItems::chooseAgain() {
  if (!chosenSlot_) return;
  // The slot has been filled meanwhile, so there is nothing left to choose for it.
  if (slots_.cell(*chosenSlot_)) return clearSelection();
  clearEquipOtherSelected(*chosenSlot_, nullptr);
}

void SheetItems::startChoosing() {
  clearSelection();
  setChoosing(true);
}

std::vector<uint32_t> SheetItems::endChoosing() {
  // Wiring for browsing doesn't touch the marks, which is why they outlast the choices.
  setChoosing(false);
  return std::exchange(selectDels_, {});
}

void SheetItems::setChoosing(bool choosing) {
  // Set first, since `wire` picks the tap by it.
  choosing_ = choosing;
  pager_.setLocked(choosing);
  slots_.setBrowsable(!choosing);
  for (const auto& cell : cells_) wire(*cell);
}

void SheetItems::markChosen() {
  for (const auto& cell : cells_)
    cell->setChosen(std::ranges::count(selectDels_, cell->itemInfo()->onlyID) > 0);
}

}  // namespace app
