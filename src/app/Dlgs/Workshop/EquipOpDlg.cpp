/*
 * Runs the enhancing of one piece: the material picker holds the choice, and its changed callback
 * redraws the preview from piece_ and the chosen experience. A follow callback refreshes the purse
 * and offers the picker the current materials. An order carries the choice off; when the workshop
 * reports the made piece, it replaces piece_ and the choice is cleared.
 */
#include "app/Dlgs/Workshop/EquipOpDlg.h"

#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"
#include "app/Dlgs/Mall/GoldPurchase.h"
#include "app/Dlgs/Workshop/EnhancePanel.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"
#include "app/Dlgs/Workshop/WorkshopResult.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Items.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kNothingChosenTip = "j107";
constexpr std::string_view kAtCapTip = "j111";
constexpr std::string_view kTooFewMaterialsTip = "j124";

}  // namespace

void EquipOpDlg::show(const ItemInfo& piece, uint32_t hallHero) {
  BaseDlg::show();
  piece_ = piece;
  hallHero_ = hallHero;
  addBackdrop();
  view_ = addLayout("ui/qianghuaUI.json");
  purse_ = addLayout("ui/mainui3.json");
  purse_->dock({0, 1});
  view_->button("biaoqian4").setEnabled(false);
  showEnhancedPiece(*view_, piece_);

  // Wired before the follow below, because offer ends in the changed callback and thus in
  // showPreview.
  materials_.wire(*view_, [this] { return takesMore(); }, [this] { showPreview(); });
  follow(*this, [this] {
    showPurse();
    materials_.offer(enhanceMaterials(piece_));
  });

  const auto fill = [this] { onOnekeyFillMatBtn(); };
  const auto enhance = [this] { onHechengBtn(); };
  Node& fillButton = view_->button("tianchong").onClick(fill);
  Node& enhanceButton = view_->button("qianghuab").onClick(enhance);
  purse_->button("jia").onClick([this] { offerGold(goldOffer_); });
  followWorkshop(*this, [this](uint32_t sentID, const ItemInfo& made) {
    if (sentID != piece_.onlyID) return;
    // piece_ must be replaced before clear, which triggers showPreview and would otherwise compute
    // from the old level.
    piece_ = made;
    showEnhancedPiece(*view_, piece_);
    materials_.clear();
  });
  onAnswer<EnhanceEquip>([this](const auto& order, const auto& reply) {
    // Compared with piece_ as it is now, since the workshop callback may have replaced it after
    // the order.
    if (pieceAfter(order, reply) == piece_.onlyID) onHechengResult(reply);
  });
  closeWithPiece(*this, piece.onlyID);
  backOn(view_->button("fanhui"));
  tutorial::start(*this, StepId::Enhance, {{fillButton, fill}, {enhanceButton, enhance}}, {.delay = 0.1});
}

void EquipOpDlg::showPreview() {
  showEnhancePreview(*view_, piece_, preview());
  const bool belowCap = isTheEquipCanQianghua(piece_);
  view_->widget("zenjiazhi").setVisible(!materials_.empty());
  // An order that is still pending makes the button unusable, so the same choice isn't sent again
  // by a second tap.
  const bool live = belowCap && !materials_.empty() && !pendingRequests.has<EnhanceEquip>();
  view_->button("qianghuab").setUsable(live).setVisible(belowCap);
}

void EquipOpDlg::showPurse() {
  purse_->text("goldTxt").set(playerdata.getMoneyString());
  purse_->text("gemTxt").set(playerdata.getTheMoneyString(playerdata.roleInfo.basicInfo.yb));
}

bool EquipOpDlg::takesMore() const {
  // At level 8 with a cap of 10, a choice worth one level gives 9 and more is taken; one worth two
  // gives 10, so the tip shows.
  if (piece_.equipLevel + preview().levels < levelCap(piece_)) return true;
  toast.tip(kAtCapTip);
  return false;
}

void EquipOpDlg::onOnekeyFillMatBtn() {
  if (takesMore()) materials_.fill(missingExp(piece_, preview()));
}

void EquipOpDlg::onHechengBtn() {
  if (materials_.empty()) return toast.tip(kNothingChosenTip);
  const EnhanceEquip request{hallHero_, piece_.onlyID, materials_.chosen()};
  if (!placeOrder(request)) return;
  soundhelper.simplePlayEffect(SoundId::StartSelling);
  // Drawn again after the order is placed, so that the pending request turns the button off.
  showPreview();
}

void EquipOpDlg::onHechengResult(const EnhanceEquipResult& reply) {
  using enum EnhanceOutcome;
  if (succeeded(reply.result,
                {{LacksMaterials, kTooFewMaterialsTip}, {LacksGold, TipKey::LacksGold}, {AtCap, kAtCapTip}}))
    presentEnhanced(*this, piece_);
}

}  // namespace app
