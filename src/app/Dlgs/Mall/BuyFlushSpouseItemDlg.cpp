/*
 * Offers an item singly or by ten, each at its own price from the item's row. buy checks the gems
 * and sends the order; onBuyItems closes the dialog on success. Both buttons are locked in
 * between, so an order cannot be repeated while its reply is due. Too few gems or a refused order
 * lead to the mall.
 */
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void BuyFlushSpouseItemDlg::show(int itemID) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/tishi4UI.json");
  showOffer(itemID);

  onAnswer<QuickBuyItem>([this, itemID](const auto& order, const auto& reply) {
    // Replies to orders for other items are ignored.
    if (order.itemID == itemID) onBuyItems(reply);
  });
  closeOn(view_->button("guanbi"));
}

void BuyFlushSpouseItemDlg::showOffer(int itemID) {
  const auto offer = config.find<BianjieRow>(itemID);
  // Without a row the dialog still opens, but nothing can be bought.
  if (!offer) return setBuyable(false);

  const RewardItem item{.itemID = itemID};
  showPicture(view_->widget("tubiao"), pictureOf(item));
  view_->text("mingtxt_0").set(nameOf(item));
  view_->text("neirouTxt").set(offer->shuoming);
  view_->text("gemTxt_0").set(offer->jiage.text());
  view_->text("gemTxt_0_1").set(offer->jiage1.text());
  view_->button("goumai1").onClick([=, this] { buy({.count = 1, .itemID = itemID}, offer->jiage); });
  // jiage1 pays for all ten: at 90, a player with 90 gems can buy.
  view_->button("goumai2").onClick([=, this] { buy({.count = 10, .itemID = itemID}, offer->jiage1); });
}

void BuyFlushSpouseItemDlg::buy(const QuickBuyItem& request, int price) {
  if (playerdata.roleInfo.basicInfo.yb < price) return openShopMail();
  // Locks only once ask has accepted the order, since without one no reply would come to unlock
  // the buttons.
  if (ask(request)) setBuyable(false);
}

void BuyFlushSpouseItemDlg::onBuyItems(const QuickBuyItemResult& reply) {
  if (reply.result != 0) {
    setBuyable(true);
    return openShopMail();
  }
  toast.tip(TipKey::ItemBought);
  close();
}

void BuyFlushSpouseItemDlg::setBuyable(bool buyable) {
  for (const auto name : {"goumai1", "goumai2"}) view_->button(name).setUsable(buyable);
}

void BuyFlushSpouseItemDlg::openShopMail() {
  // A mall that is already open stays as it is.
  if (curDlg_) return;
  curDlg_.open<ShopMallDlg>(Shade::None, ShopMallDlg::Tab::Gifts, Callback{}, ShopMallDlg::Popup::Plain);
}

}  // namespace app
