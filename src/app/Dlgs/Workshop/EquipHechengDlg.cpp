/*
 * Lets the player pick three pieces and orders their merge. The three slots are the shared state:
 * a tap toggles a piece in or out, and updateCailiaoRq then redraws the slots, price, merge button
 * and candidate list from them. The first filled slot narrows the list to pieces that go with it.
 * A successful answer leads to a presentation of the new piece and then to the items that were
 * returned.
 */
#include "app/Dlgs/Workshop/EquipHechengDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/ItemPage.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"
#include "app/Dlgs/Workshop/WorkshopResult.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kPerPage = 3 * kItemsPerRow;
constexpr int kReturnedItemsOrder = 18;
constexpr Color kGoldEnough{255, 248, 212};

}  // namespace

void EquipHechengDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/hechengUI.json");
  curUnlockCj_ = mergeTier(playerdata.pveMapInfo.toMapID);
  // Wired before the follow below, whose callback ends in createItemList and so needs the pager.
  pager_.wire(*view_, {.perPage = kPerPage}, [this] { createItemList(); });
  showTierIntro();
  follow(*this, [this] { updateCailiaoRq(); });

  view_->button("hechengbt").onClick([this] { onHechengBtn(); });
  tellStoryOn(view_->button("gushi"), Story::Merging);
  onAnswer<MergeEquip>([this](const auto&, const auto& reply) { onHechengResult(reply); });
  // A finished workshop order empties the slots, whichever piece it made.
  followWorkshop(*this, [this](uint32_t, const ItemInfo&) { slots_ = {}; });
  backOn(view_->button("fanhui"));
}

void EquipHechengDlg::showTierIntro() {
  const bool atTop = curUnlockCj_ == kTopMergeTier;
  view_->showOnly(atTop ? "zi_0" : "zi", {"zi_0", "zi"});
  const auto reached = config.find<HechengRow>(curUnlockCj_);
  if (!reached) return;
  view_->text(atTop ? "z1_1_0" : "z1_1").set(reached->jieceng);
  if (const auto next = config.find<HechengRow>(curUnlockCj_ + 1)) {
    view_->text("z1_0_1").set(next->guanqia);
    view_->text("z1_0_2").set(next->jieceng);
  }
}

void EquipHechengDlg::updateCailiaoRq() {
  // A piece that was sold or used up meanwhile is no longer chosen.
  const BagData::Items held = mergeCandidates(curUnlockCj_, nullptr);
  // Matching is by unique id, so a slot also picks up the current object for its piece. The list
  // above is fetched with a null row, so the choice itself doesn't narrow it.
  for (Piece& piece : slots_)
    if (piece) piece = findBy(held, &ItemInfo::onlyID, piece->onlyID);

  for (int number = 1; const Piece& piece : slots_) {
    Widget& holder = view_->widget(concat("tubiao1_", number++));
    const auto shown = holder.children();
    // A cell that can take the new piece is kept; otherwise the holder is cleared and, for a
    // filled slot, gets a fresh cell.
    if (!shown.empty() && static_cast<ItemGrid*>(shown.front())->UpdateInfo(piece)) continue;
    holder.removeChildren();
    if (!piece) continue;
    ItemGrid& cell = holder.add<ItemGrid>(piece, ItemGrid::Kind::Worn);
    // The handler asks the cell for its piece at the time of the tap, since a reused cell may by
    // then show another.
    cell.center().onClick([this, &cell] { presentPiece(*this, *cell.itemInfo()); });
  }

  const auto chosen = equipConf();
  const auto cost = chosen ? config.find<HechengRow>(chosen->cengji1) : nullptr;
  view_->widget("jinbi1").setVisible(bool(cost));
  if (cost) showCost(view_->text("jiaqian"), playerdata.roleInfo.basicInfo.money, cost->jinbi, kGoldEnough);

  // Only three filled slots leave no null, and this is what lets onHechengBtn read each slot
  // without a test.
  const bool complete = std::ranges::count(slots_, nullptr) == 0;
  view_->showOnly(complete ? "qhtishi3" : "qhtishi2", {"qhtishi2", "qhtishi3"});
  view_->button("hechengbt").setVisible(complete);
  createItemList();
}

void EquipHechengDlg::createItemList() {
  const auto hero = herodatamgr.currentHero();
  const BagData::Items candidates = mergeCandidates(curUnlockCj_, equipConf());
  Widget& holder = view_->widget("zhuangbeidiban_rongqi");
  for (const auto& cell : fillItemPage(holder, kPerPage, pager_.pageOf(candidates))) {
    const Piece piece = cell->itemInfo();
    cell->setChosen(slotOf(*piece));
    cell->setzhanyong(hero && hero->getItemByOnlyID(piece->onlyID));
    cell->onPick([this, piece] { toggle(piece); });
  }
}

Row<EquipmentRow> EquipHechengDlg::equipConf() const {
  for (const Piece& piece : slots_)
    if (piece) return config.find<EquipmentRow>(piece->itemID);
  return nullptr;
}

EquipHechengDlg::Piece* EquipHechengDlg::slotOf(const ItemInfo& piece) {
  for (Piece& slot : slots_)
    if (slot && slot->onlyID == piece.onlyID) return &slot;
  return nullptr;
}

void EquipHechengDlg::toggle(const Piece& piece) {
  // With A and B in the first two slots, tapping A empties the first, and tapping C then fills it,
  // since find returns the first free slot. With all three full, a new piece changes nothing and
  // no redraw follows.
  if (Piece* slot = slotOf(*piece)) {
    slot->reset();
  } else if (const auto free = std::ranges::find(slots_, nullptr); free != slots_.end()) {
    *free = piece;
  } else {
    return;
  }
  updateCailiaoRq();
}

void EquipHechengDlg::onHechengBtn() {
  MergeEquip request;
  for (const Piece& piece : slots_) request.onlyIDs.push_back(piece->onlyID);
  placeOrder(request);
}

void EquipHechengDlg::onHechengResult(const MergeEquipResult& reply) {
  if (!succeeded(reply.result, {{MergeOutcome::LacksGold, TipKey::LacksGold}})) return;
  // The items are copied into the callback, because it may run after the reply is gone.
  presentMerged(*this, *reply.finaEquipInfo, [this, items = reply.retAwardItems] { displayRetItems(items); });
}

void EquipHechengDlg::displayRetItems(const std::vector<RewardItem>& items) {
  if (items.empty()) return;
  std::vector<RewardItem> shown = items;
  for (RewardItem& item : shown) item.equipLevel = 1;

  Layout& overlay = addOverlay(*this, kReturnedItemsOrder);
  Layout& panel = overlay.add<Layout>("ui/fanhuanUI.json");
  panel.center();
  placeRewards<BoxItemUnit>(panel, {"tubiao1", "tubiao2", "tubiao3", "tubiao4"}, shown,
                            BoxItemUnit::Name::Hidden);
  // Removing the overlay takes the panel inside it along.
  panel.button("guanbi_0").onClick([&overlay] { overlay.remove(); });
}

}  // namespace app
