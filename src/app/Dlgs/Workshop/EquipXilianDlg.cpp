/*
 * Rerolls a piece's quality entries while keeping the locked ones. request_ is both the state and
 * the next order: it holds the piece's id and one flag per entry, from which the lock buttons and
 * the price are redrawn after each change. When the workshop reports the made piece, showPiece
 * moves the request on to it, and a successful answer plays a flash on the entries that were not
 * locked.
 */
#include "app/Dlgs/Workshop/EquipXilianDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Dlgs/Items/ItemSections.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"
#include "app/Dlgs/Workshop/WorkshopResult.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kFlash = dbEID::ID_176;
constexpr int kFlashOrder = 1000;
constexpr std::string_view kAllLockedTip = "j163";

/// The first level's row holds the prices of rerolling.
Row<EquipExpRow> prices() {
  return config.find<EquipExpRow>(1);
}

}  // namespace

void EquipXilianDlg::show(const ItemInfo& piece, uint32_t hallHero) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/xilianUI.json");
  request_.flag = hallHero;
  // The cost is wired before showPiece, which reaches cost_.set through updateLockState.
  if (const auto row = prices()) cost_.wire(*view_, row->itemID);
  showPiece(piece);

  for (size_t entry = 0; entry < kQualityRows.size(); ++entry) {
    view_->button(concat("suo", entry + 1)).onClick([this, entry] { setLock(entry, 1); });
    view_->button(concat("jiesuo", entry + 1)).onClick([this, entry] { setLock(entry, 0); });
  }
  view_->button("xilian").onClick([this] { onXilianBtn(); });
  followWorkshop(*this, [this](uint32_t sentID, const ItemInfo& made) {
    if (sentID == request_.onlyID) showPiece(made);
  });
  onAnswer<RerollEquip>([this](const auto& order, const auto& reply) {
    if (pieceAfter(order, reply) == request_.onlyID) onXilianResult(order.lockFlags, reply);
  });
  closeWithPiece(*this, piece.onlyID);
  backOn(view_->button("guanbi"));
}

void EquipXilianDlg::showPiece(const ItemInfo& piece) {
  request_.onlyID = piece.onlyID;
  // Flags of existing entries survive, so locks carry over from one reroll to the next; with three
  // entries, {1, 0} becomes {1, 0, 0}.
  request_.lockFlags.resize(piece.equipPinzhiEntrys.size(), 0);
  fillEquipment(*view_, piece);
  updateLockState();
}

void EquipXilianDlg::updateLockState() {
  const std::vector<int>& flags = request_.lockFlags;
  for (size_t entry = 0; entry < kQualityRows.size(); ++entry) {
    const bool exists = entry < flags.size();
    view_->widget(concat("vacant", entry + 1)).setVisible(!exists);
    view_->widget(concat("suo", entry + 1)).setVisible(exists && flags[entry] == 0);
    view_->widget(concat("jiesuo", entry + 1, "_1")).setVisible(exists && flags[entry] == 1);
  }
  // The position read grows with the locks: none reads position 1, two read position 3.
  if (const auto row = prices())
    cost_.set(row->needxlMoneys.nth(locks() + 1), row->xlitemNums.nth(locks() + 1));
}

void EquipXilianDlg::setLock(size_t entry, int locked) {
  request_.lockFlags.at(entry) = locked;
  updateLockState();
}

int EquipXilianDlg::locks() const {
  return int(std::ranges::count(request_.lockFlags, 1));
}

void EquipXilianDlg::onXilianBtn() {
  // This also holds for a piece without quality entries, where both sides are 0.
  if (locks() == std::ssize(request_.lockFlags)) return toast.tip(kAllLockedTip);
  if (!cost_.hasItemsOrOffersThem()) return;
  placeOrder(request_);
}

void EquipXilianDlg::onXilianResult(const std::vector<int>& lockFlags, const RerollEquipResult& reply) {
  using enum RerollOutcome;
  if (!succeeded(reply.result, {{AllLocked, kAllLockedTip}, {LacksGold, TipKey::LacksGold}})) return;
  // Uses the flags sent with the order, as the player may have changed the current ones since.
  for (size_t entry = 0; entry < std::min(lockFlags.size(), kQualityRows.size()); ++entry)
    if (lockFlags[entry] == 0) playEffect(view_->widget(kQualityRows[entry]), kFlash, {.order = kFlashOrder});
}

}  // namespace app
