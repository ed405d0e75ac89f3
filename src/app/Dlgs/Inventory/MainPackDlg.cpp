/*
 * Shows the stored items page by page and sells from the page on view. `createItemList` rebuilds
 * the page from `bagdata` after a change of tab, page or data, then lets `SetSellBtnState` fit
 * marks, taps and total to the mode. Outside the sell mode a tap describes an item; within it, a
 * tap adds to or takes from `selectDels_`. Confirming sends that list and keeps a copy in
 * `lastSale_`, which marks the items while the request is pending.
 */
#include "app/Dlgs/Inventory/MainPackDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Workshop/WorkshopActions.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kPerPage = 6 * kItemsPerRow;
constexpr Color kWithinSize{255, 254, 217};

// The values follow the order of the names given to `tabs_.wire`, counted from 1. The number 0 is
// left for the time before a tab is selected.
enum Tab { All = 1, Equipment, Materials, Props };

std::vector<uint32_t> onlyIDsOn(int tab) {
  switch (tab) {
    case All:
      return bagdata.getAllItemOnlyIDs();
    case Equipment:
      return bagdata.getAllEquipOnlyID();
    case Materials:
      return bagdata.getAllMaterOnlyID();
    case Props:
      return bagdata.getAllDaojuOnlyID();
    default:
      return {};
  }
}

bool isAmong(uint32_t onlyID, const std::vector<uint32_t>& onlyIDs) {
  return std::ranges::find(onlyIDs, onlyID) != onlyIDs.end();
}

}  // namespace

void MainPackDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/cangku.json");
  popIn(*view_);

  tabs_.wire(*view_, {{"quanbu"}, {"zhuangbei"}, {"cailiao"}, {"daoju"}}, [this](int) { onTab(); });
  pager_.wire(*view_, {.perPage = kPerPage, .text = "shu2"}, [this] { createItemList(); });
  view_->button("mai").onClick([this] {
    setSelling(true);
    soundhelper.simplePlayEffect(SoundId::StartSelling);
  });
  view_->button("queren").onClick([this] { onOKSellBtn(); });
  view_->button("quxiao").onClick([this] { setSelling(false); });
  follow(*this, [this] {
    // Until the warehouse has come no tab is selected, and there is no kind to list.
    if (tabs_.current() != 0) createItemList();
  });
  listenToAny<WarehouseChanged>([this] {
    // Only the first arrival selects a tab. Later changes must not throw the player back to `All`;
    // they reach the page through `follow`.
    if (std::exchange(awaitsRecord_, false)) tabs_.reselect(All);
  });
  backOn(view_->button("fanhui"));
  client.sendMsg(AskWarehouse{});
}

void MainPackDlg::onTab() {
  // Ends the sell mode before the list changes, so that no choice is carried over to another tab.
  setSelling(false);
  pager_.setPage(1);
  createItemList();
}

void MainPackDlg::createItemList() {
  const OnlyIDs listed = onlyIDsOn(tabs_.current());
  BagData::Items page;
  OnlyIDs onPage;
  for (const uint32_t onlyID : pager_.pageOf(listed)) {
    page.push_back(bagdata.getItemByOnlyID(onlyID));
    onPage.push_back(onlyID);
  }
  cells_ = fillItemPage(view_->panel("wupin"), kPerPage, page);
  // The answer to an earlier sale can move a chosen item to another page, where its mark would not be seen.
  std::erase_if(selectDels_, [&](uint32_t onlyID) { return !isAmong(onlyID, onPage); });
  // Has to follow the clean-up of `selectDels_`, since the marks and the total are drawn from it.
  SetSellBtnState();

  // Counts everything stored, whatever the tab, because the size limits all kinds together.
  const int count = int(bagdata.items.size());
  colorCost(view_->text("shu1").set(count, "/", bagdata.bagSize), bagdata.bagSize, count, kWithinSize);
}

void MainPackDlg::describe(ItemGrid& cell) {
  cell.SetNewFlag();
  const ItemInfo& item = *cell.itemInfo();
  // Shared by the workshop, the frame and the watch on the item, so the highlight goes away
  // whichever of them ends the description.
  const Callback dismissed = [this] { clearHighlight(); };
  const auto workshop = workshopActions(workshop_, item, kNoHallHero, dismissed);
  tips_ = add<ItemTipsFrame>(item, TipsOptions{.workshop = workshop, .sellPrice = true, .closed = dismissed});
  closeOnChange(*tips_, [id = item.onlyID] { return valuesOf(bagdata.getItemByOnlyID(id)); }, dismissed);
}

void MainPackDlg::clearHighlight() {
  for (const auto& cell : cells_) cell->SetSelectedVisible(false);
}

void MainPackDlg::setSelling(bool selling) {
  selling_ = selling;
  selectDels_.clear();
  SetSellBtnState();
}

// Safe to repeat: it derives everything from `selling_`, `selectDels_` and the pending sale, and
// must run after a change to the first two.
void MainPackDlg::SetSellBtnState() {
  for (const auto& cell : cells_) {
    const uint32_t onlyID = cell->itemInfo()->onlyID;
    cell->setChosen(isAmong(onlyID, selectDels_) || isBeingSold(onlyID));
    cell->setJinshou(selling_ && !cell->isForSale());
    // An item of a pending sale can't be toggled in a new round, which keeps it from being sent
    // twice.
    cell->setTouchable(!selling_ || !isBeingSold(onlyID));
    if (selling_) {
      cell->onToggle([this, onlyID](bool chosen) { AddSelect(onlyID, chosen); });
    } else {
      cell->onBrowse([this, cell] { describe(*cell); });
    }
  }
  view_->showOnly(selling_ ? "chushou" : "mai", {"chushou", "mai"});
  // Turning the page would drop the choices made on it, so the page is held during a sale.
  pager_.setLocked(selling_);
  showTotal();
}

void MainPackDlg::AddSelect(uint32_t onlyID, bool chosen) {
  soundhelper.simplePlayEffect(SoundId::SelectItem);
  // Removing the id first keeps it in the list at most once, even if the same state is reported
  // twice.
  std::erase(selectDels_, onlyID);
  if (chosen) selectDels_.push_back(onlyID);
  showTotal();
}

// Walking the cells is enough, because chosen items are always on the page. The price is widened
// before multiplying: 3,000,000 for each of 1,000 pieces gives 3,000,000,000, too much for a
// signed 32-bit number.
void MainPackDlg::showTotal() {
  int64_t total = 0;
  for (const auto& cell : cells_) {
    const ItemInfo& item = *cell->itemInfo();
    if (isAmong(item.onlyID, selectDels_))
      total += int64_t(config.find<ItemRow>(item.itemID)->moneySell) * item.itemNum;
  }
  view_->text("jiaqian").set(total);
}

bool MainPackDlg::isBeingSold(uint32_t onlyID) const {
  // `lastSale_` is not emptied after the answer; without the check for a pending request, old ids
  // would still count.
  return pendingRequests.has<SellItems>() && isAmong(onlyID, lastSale_);
}

// With nothing chosen this just leaves the sell mode. If `ask` refuses, the mode and the choices
// stay. The copy to `lastSale_` must come before `setSelling`, which empties `selectDels_`.
void MainPackDlg::onOKSellBtn() {
  if (!selectDels_.empty()) {
    if (!ask(SellItems{selectDels_})) return;
    lastSale_ = selectDels_;
  }
  setSelling(false);
  soundhelper.simplePlayEffect(SoundId::ConfirmSale);
}

}  // namespace app
