/*
 * Opens the shops, the fund and the first payment gift in the states worth looking at. A table
 * entry names an opener and may add an account, orders that prepare its data and steps that are
 * played on the open dialog. Openers for several tabs are templates, so that one instance takes no
 * arguments and can stand in the table directly. Several entries share an opener and differ only
 * in account, orders or steps.
 */
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Mall/JiJinDlg.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Dlgs/Mall/firstPayDlg.h"
#include "app/Dlgs/Shop/jiaShopDlg.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

// The tab is a template argument because a table entry needs a function without parameters:
// mall<Gifts> is one, mall(Gifts) would be a call.
template <ShopMallDlg::Tab tab>
void mall() {
  openDlg<ShopMallDlg>(Shade::None, tab, Callback{});
}

template <Currency tab>
void shop() {
  // Comes before the dialog is built, so that the shop opens with the tutorial already passed.
  // emptyShop relies on this too, as it opens through here.
  passTutorial();
  openDlg<jiaShopDlg>(Shade::None, Handle<HubHost>{}, tab);
}

// The list must be emptied before shop opens the dialog. The change is made in playerdata itself
// and is not undone here.
void emptyShop() {
  playerdata.shopInfos.clear();
  shop<Currency::Gold>();
}

template <Fund kind>
void fund() {
  openDlg<JiJinDlg>(Shade::None, kind);
}

void firstGift() {
  openDlg<firstPayDlg>(Shade::None, Handle<HubHost>{});
}

template <int itemID>
void quickPurchase() {
  openDlg<BuyFlushSpouseItemDlg>(Shade::None, itemID);
}

using enum ShopMallDlg::Tab;
using enum Currency;

// The three first-gift entries show how state is chosen: the same opener runs after the order
// "topup", on the account "xinren", or with neither.
const Screens kScreens{
    {"quick-purchase", quickPurchase<ItemId::Revive>},
    {"quick-purchase-empty", quickPurchase<0>},
    {"mall-gifts", mall<Gifts>},
    {.name = "mall-gift-claimed", .open = mall<Gifts>, .steps = {"tap biaoqian4"}},
    {"mall-cards", mall<MonthCards>},
    {.name = "mall-cards-empty", .open = mall<MonthCards>, .account = "xinren"},
    {.name = "mall-draws", .open = mall<Draws>, .orders = {"draws 31", "privilege 1"}},
    {.name = "mall-draws-empty", .open = mall<Draws>, .account = "xinren", .steps = {"tap biaoqian7"}},
    {.name = "mall-draw-one", .open = mall<Draws>, .steps = {"tap xunbao3", "wait 5"}},
    {.name = "mall-draw-ten",
     .open = mall<Draws>,
     .orders = {"gems 1500"},
     .steps = {"tap xunbao4", "wait 7"}},
    {"mall-privileges", mall<Privileges>},
    {"shop", shop<Gold>},
    {"shop-gems", shop<Gems>},
    {.name = "shop-temple", .open = shop<TempleCoins>, .orders = {"privilege 5"}},
    {.name = "shop-detail", .open = shop<Gold>, .steps = {"wait 0.5", "tap tubiao"}},
    {.name = "shop-detail-equipment", .open = shop<Gold>, .steps = {"wait 0.5", "tap neirong/2/tubiao"}},
    {.name = "shop-empty", .open = emptyShop, .account = "xinren"},
    {"fund", fund<Fund::Heroes>},
    {"fund-preview", fund<Fund::Family>},
    {.name = "fund-days", .open = fund<Fund::Heroes>, .steps = {"wait 0.5", "tap gushi"}},
    {.name = "first-gift", .open = firstGift, .orders = {"topup"}},
    {.name = "first-gift-locked", .open = firstGift, .account = "xinren"},
    {"first-gift-claimed", firstGift},
};

}  // namespace

}  // namespace look
