/*
 * Keeps the player's choice of materials as counts on the item cells themselves, with selectGrids_
 * listing the cells that have any. Taps and fill add units through take, and a change ends in
 * onChanged, which tidies the list, locks or frees the pager and tells the owner. Switching the
 * sparing flag affects later picks, not units already chosen.
 */
#include "app/Dlgs/Workshop/MaterialPicker.h"

#include "app/Data/UserDefault.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kPerPage = 3 * kItemsPerRow;
constexpr int kSparedFromQuality = 3;

bool sparesGoodPieces() {
  return userdefault.getQianghuaMatFlag() == 1;
}

}  // namespace

void MaterialPicker::wire(Widget& view, std::function<bool()> wantsMore, std::function<void()> changed) {
  view_ = view;
  wantsMore_ = std::move(wantsMore);
  changed_ = std::move(changed);
  pager_.wire(view, {.perPage = kPerPage}, [this] { createItemList(); });
  view.button("kaiguan").onClick([this] {
    userdefault.saveQianghuaFlag(sparesGoodPieces() ? 0 : 1);
    showSwitch();
  });
  showSwitch();
}

void MaterialPicker::offer(BagData::Items materials) {
  materials_ = std::move(materials);
  createItemList();
  onChanged();
}

void MaterialPicker::clear() {
  // Only the counts go to zero here; onChanged then erases the cells, so the list isn't altered
  // during the loop.
  for (const auto& cell : selectGrids_) cell->AddSelectNum(-cell->selectNum());
  onChanged();
}

void MaterialPicker::fill(int64_t exp) {
  for (const auto& cell : cells_) {
    const int worth = cell->unitExp();
    if (exp <= 0 || worth <= 0 || !canGive(*cell)) continue;
    // Rounds up, so the need is met: for 250 at 100 each, (250 + 99) / 100 gives 3 units, and the
    // remaining -50 ends the adding. A cell with fewer units left gives what it has.
    const int units = int(std::min<int64_t>(cell->getLeftNum(), (exp + worth - 1) / worth));
    take(*cell, units);
    exp -= int64_t(units) * worth;
  }
  onChanged();
}

int64_t MaterialPicker::chosenExp() const {
  int64_t exp = 0;
  for (const auto& cell : selectGrids_) exp += cell->GetExpVal();
  return exp;
}

std::vector<EnhanceMaterial> MaterialPicker::chosen() const {
  std::vector<EnhanceMaterial> materials;
  for (const auto& cell : selectGrids_) materials.push_back({cell->itemInfo()->onlyID, cell->selectNum()});
  return materials;
}

void MaterialPicker::createItemList() {
  cells_ = fillItemPage(view_->panel("zhuangbeidiban_rongqi"), kPerPage, pager_.pageOf(materials_));
  for (const auto& cell : cells_)
    cell->onPick([this, cell] { onPick(*cell); }).onUnitRemoved([this] { onChanged(); });
}

void MaterialPicker::onPick(ItemGrid& cell) {
  soundhelper.simplePlayEffect(SoundId::SelectItem);
  if (!wantsMore_() || !canGive(cell)) return;
  take(cell, 1);
  onChanged();
}

bool MaterialPicker::canGive(const ItemGrid& cell) const {
  const bool spared = sparesGoodPieces() && cell.isEquip() && cell.quality() >= kSparedFromQuality;
  return cell.getLeftNum() > 0 && !spared;
}

void MaterialPicker::take(ItemGrid& cell, int units) {
  // Tested before the units are added, so a cell is listed once however often it is tapped.
  if (cell.selectNum() == 0) selectGrids_.push_back(cell);
  cell.AddSelectNum(units);
}

void MaterialPicker::onChanged() {
  // Handles of cells that no longer exist go too. This comes before setLocked, which relies on
  // empty().
  std::erase_if(selectGrids_, [](const Handle<ItemGrid>& cell) { return !cell || cell->selectNum() == 0; });
  pager_.setLocked(!empty());
  changed_();
}

void MaterialPicker::showSwitch() {
  view_->button("kaiguan").setHighlighted(sparesGoodPieces());
}

}  // namespace app
