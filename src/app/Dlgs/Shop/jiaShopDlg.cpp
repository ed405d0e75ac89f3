/*
 * Shows the goods of one currency per tab and sends purchases and refreshes to the server. A tap
 * changes no record here: the request goes out, its reply gives a tip or the reward popup, and a
 * change of the shop record rebuilds the current tab from the player's data. A tab builds its
 * cells before its prices, because the price pass walks the cells. One detail overlay is open at a
 * time, and it is dropped when the record changes.
 */
#include "app/Dlgs/Shop/jiaShopDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Common/GameHelper.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommandFeeDlg.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/Shop/ShopGoodUnit.h"
#include "app/Dlgs/Shop/ShopRules.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTutorialStep = 50;
constexpr int kRefreshText = 66;
constexpr int kDetailOrder = 6;

constexpr std::string_view kTooFewCoinsTip = "j168";

/// A text in three pieces, with the middle one in red.
std::string noteMarkup(const CellText& text) {
  const Pieces pieces(text);
  return concat(pieces.nth(1), coloredMarkup(pieces.nth(2), "#FFFF0000"), pieces.nth(3));
}

}  // namespace

void jiaShopDlg::show(Handle<HubHost> hub, Currency tab) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/shangdianUI.json");
  popIn(*view_);

  // The callback ignores the tab number, since the functions behind it read it back from `tabs_`.
  // They draw into `view_`, which must be set by now.
  tabs_.wire(*view_, {{"biaoqian1"}, {"biaoqian2"}, {"biaoqian3"}}, [this](int) { showTab(); });
  tabs_.select(int(tab));
  follow(*this, [this] { showPrices(); });
  tutorial::start(*this, kTutorialStep, {}, {.delay = 0.2});

  view_->button("shuaxinb").onClick([this] { offerRefresh(); });
  onAnswer<BuyShopGoods>([this](const auto&, const auto& reply) { onBought(reply); });
  onAnswer<RefreshShop>([this](const auto&, const auto& reply) { onRefreshed(reply); });
  // A purchase names a place, where another good may stand now.
  listenToAny<ShopRecord>([this] {
    detail_.remove();
    showTab();
  });
  view_->button("tequan").onClick([this, hub] {
    if (hub) hub->open(HubPlace::MallPrivileges);
    close();
  });
  closeOn(view_->button("fanhui"));
}

void jiaShopDlg::showTab() {
  createItemList();
  AddMiaoshuText();
  showPrices();
}

// The handles are dropped together with the cells of the old list, so the price pass does not
// reach for removed ones. Each cell's callback holds its own good, so a tap opens the one that was
// drawn even if the record has moved on.
void jiaShopDlg::createItemList() {
  ListView& list = view_->list("neirong");
  list.clear();
  allItemGrids_.clear();
  for (const auto& good : playerdata.getShopInfoByType(tabs_.current()))
    allItemGrids_.push_back(list.addCell<ShopGoodUnit>(good, [this, good] { DisplayGoodDetail(good); }));
  view_->widget("noGoods").setVisible(allItemGrids_.empty());
}

void jiaShopDlg::AddMiaoshuText() {
  view_->showOnly(showsTempleTab() ? "chenggongtxt_2" : "chenggongtxt_0",
                  {"chenggongtxt_0", "chenggongtxt_2"});
  const auto shop = config.find<ShopNewRow>(playerdata.shopID);
  Text& note = view_->text("miaoshu");
  // Without a shop row the note is blanked, or the text of the last tab would stay.
  if (!shop) {
    note.set("");
  } else if (showsTempleTab()) {
    note.set(shop->shuoming1);
  } else {
    note.setMarkup(noteMarkup(shop->shuoming));
  }
}

void jiaShopDlg::showPrices() {
  view_->showOnly(playerdata.IsHasTheTequan(PrivilegeId::ShopDiscount) ? "tequanmiaoshu" : "tequan",
                  {"tequan", "tequanmiaoshu"});
  for (const auto& cell : allItemGrids_) cell->UpdateJiageColor();
  const auto currency = Currency(tabs_.current());
  const int64_t held = holdingOf(currency);
  showCurrency(*view_, currency);
  view_->text("goldTxt_0").set(showsTempleTab() ? concat(held) : gamehelper::turnNumberToKM(held));
}

// Replaces an open detail with one for this good. The good must have a row, which is read without
// a test.
void jiaShopDlg::DisplayGoodDetail(const std::shared_ptr<ShopGoods>& good) {
  detail_.remove();
  detail_ = addOverlay(*this, kDetailOrder);
  Layout& detail = detail_->add<Layout>("ui/shangdianUI3.json");
  detail.center();
  const auto row = config.find<ShopItemRow>(good->goodID);
  const ItemInfo item = itemOf(*good, *row);
  Widget& holder = detail.widget(kindOf(item) == ItemKind::Equipment ? "equipment" : "item");
  follow(
      holder, [row] { return priceOf(*row); },
      [item, &holder](const Price& price) { showIn<ItemGridTips>(holder, item, price); });
  // A change of the sold flag closes the overlay, so that it does not go on offering a good
  // already bought.
  closeOnChange(*detail_, [good] { return good->isHasSell; });

  detail.button("goumai").onClick([this, good] {
    // A pending refresh may have put another good in this place already.
    if (playerdata.shopInfos.get(good->index) == good && !pendingRequests.has<RefreshShop>())
      ask(BuyShopGoods{good->index});
    // The overlay closes whether or not a request went out. The outcome is told by `onBought`.
    detail_.remove();
  });
  detail.button("lika").onClick([this] { detail_.remove(); });
}

/// The good may be on another tab by now, so the record says what it is.
void jiaShopDlg::onBought(const BuyShopGoodsResult& reply) {
  using enum ShopOutcome;
  toast.tipFor(reply.result, {{LacksGold, TipKey::LacksFunds},
                              {LacksGems, TipKey::LacksGems},
                              {NoRoom, TipKey::PackFull},
                              {LacksTempleCoins, kTooFewCoinsTip}});
  if (reply.result != Bought) return;

  // The place may be empty or its good without a row when the reply comes, and then no popup is
  // shown.
  if (const auto good = playerdata.shopInfos.get(reply.index)) {
    if (const auto row = config.find<ShopItemRow>(good->goodID))
      DisSingleItems(asReward(itemOf(*good, *row)), *this);
  }
}

void jiaShopDlg::offerRefresh() {
  const auto shop = config.find<ShopNewRow>(playerdata.shopID);
  // One refresh at a time: the question is not even asked while a reply is due.
  if (!shop || pendingRequests.has<RefreshShop>()) return;
  const auto refresh = [this] { ask(RefreshShop{tabs_.current()}); };
  // The cost is piece 2 of the row's list on the temple tab and piece 1 on the other two.
  curDlg_.open<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::RefreshShop, kRefreshText, refresh,
                              Callback{}, shop->shuaxins.nth(showsTempleTab() ? 2 : 1));
}

void jiaShopDlg::onRefreshed(const RefreshShopResult& reply) {
  // Success needs nothing here, since the changed shop record redraws the tab.
  if (reply.result == RefreshShopOutcome::LacksGems) toast.tip(TipKey::LacksGems);
}

}  // namespace app
