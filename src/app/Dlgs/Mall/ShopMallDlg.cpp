/*
 * Frames the mall: it loads the body and the two bars, adds the four parts to the shared body and
 * switches between their pages. The parts call back into it to change the tab, show rewards or
 * leave when the bag is full. Replies to free gift claims are handled here, not in the part that
 * sends them.
 */
#include "app/Dlgs/Mall/ShopMallDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Mall/MallDraws.h"
#include "app/Dlgs/Mall/MallGifts.h"
#include "app/Dlgs/Mall/MallMonthCards.h"
#include "app/Dlgs/Mall/MallPrivileges.h"
#include "app/Network/messages/Mall.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// The page of each tab in the body.
constexpr struct {
  ShopMallDlg::Tab tab;
  std::string_view name;
} kPages[] = {
    {ShopMallDlg::Tab::Gifts, "libao"},
    {ShopMallDlg::Tab::MonthCards, "yueka"},
    {ShopMallDlg::Tab::Draws, "chouka"},
    {ShopMallDlg::Tab::Privileges, "tequan"},
};

}  // namespace

void ShopMallDlg::show(Tab tab, Callback bagIsFull, Popup popup) {
  BaseDlg::show();
  bagIsFull_ = std::move(bagIsFull);
  popup_ = popup;
  body_ = addLayout("ui/shangcheng3.json");
  Layout& moneyBar = addLayout("ui/shangcheng1.json");
  Layout& tabBar = addLayout("ui/shangcheng2.json");

  follow(*this, [&moneyBar] {
    moneyBar.text("goldTxt").set(playerdata.getGoldString());
    // Despite its name, gemTxt shows the number of draw tokens in the bag.
    moneyBar.text("gemTxt").set(bagdata.getItemNum(ItemId::DrawToken));
  });
  add<MallGifts>(*body_, tabBar.widget("tishi1"));
  add<MallMonthCards>(*this, *body_, tabBar.widget("tishi2"));
  draws_ = add<MallDraws>(*this, *body_);
  add<MallPrivileges>(*this, *body_);
  // The number of the chosen tab is cast straight to Tab, so these entries must keep the order of
  // the enum: the second, yueka, is MonthCards with the value 2.
  tabs_.wire(tabBar, {{"libao"}, {"yueka"}, {"xunbao"}, {"tequan"}},
             [this](int chosen) { onTabChosen(Tab(chosen)); });
  // Selected last, because onTabChosen needs both body_ and draws_.
  setTabState(tab);

  listen<ClaimFreeGiftResult>([this](const ClaimFreeGiftResult& reply) { onGift(reply); });
  backOn(tabBar.button("fanhui"));
}

void ShopMallDlg::showRewards(const std::vector<RewardItem>& rewards, std::string_view caption) {
  // The plain pop-up shows no caption, so the one passed in is dropped.
  if (popup_ == Popup::Plain) return showPlainRewards(rewards, *this);
  DisMijingItems(rewards, *this, caption);
}

void ShopMallDlg::leaveForFullBag() {
  remove();
  // The callback may be empty; then the mall just goes.
  if (bagIsFull_) bagIsFull_();
}

void ShopMallDlg::onTabChosen(Tab tab) {
  for (const auto& page : kPages) body_->widget(page.name).setVisible(page.tab == tab);
  // Comes after the loop, as both set the visibility of chouka and MallDraws must have the last
  // word.
  draws_->onTabChanged(tab == Tab::Draws);
}

/// The server also hands out the rewards of a privilege with this reply.
void ShopMallDlg::onGift(const ClaimFreeGiftResult& reply) {
  if (reply.result == GiftOutcome::NoRoom) toast.tip(TipKey::WarehouseFull);
  if (reply.result != GiftOutcome::Claimed) return;
  // A reply whose tequanID has no row gets an empty caption.
  const auto privilege = config.find<TequanRow>(reply.tequanID);
  showRewards(reply.items, privilege ? std::string_view(privilege->tequan) : "");
}

}  // namespace app
