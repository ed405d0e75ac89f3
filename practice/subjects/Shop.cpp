/*
 * Keeps a stock of goods in the account's shop record and sells from it. stock draws the goods of
 * a tab and fixes the entries of its equipment at that moment; buy later hands over a piece with
 * these same entries. The whole shop is drawn anew when a day passes, a single tab when the player
 * pays for a refresh. Purchases check for room, then take the payment, then grant, so that a
 * refusal costs nothing. Quick purchases follow the same order but do not touch the stock.
 */
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/Currency.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"
#include "practice/run/Dice.h"

// The shop, and the quick purchase of a consumable.
namespace practice {

namespace {

// Also the width of a tab's range of places: tab 1 has places 1 to 12, tab 2 has 13 to 24 and tab
// 3 has 25 to 36.
constexpr int kGoodsOnATab = 12;
constexpr int kItemGoods = 1;

/// The tabs from 1: what their goods are paid with, and the refusal when that is short.
constexpr struct Tab {
  int currency;
  ShopOutcome lacking;
} kTabs[] = {{ItemId::Gold, ShopOutcome::LacksGold},
             {ItemId::Gems, ShopOutcome::LacksGems},
             {ItemId::TempleCoin, ShopOutcome::LacksTempleCoins}};

// Kept with the account through own, and used by stock for its draws.
struct Merchant {
  run::Dice dice;
};

/// All goods of a tab. What they are is a column that the client has no use for.
std::vector<ShopGoods> catalogue(int tab) {
  std::vector<ShopGoods> goods;
  for (const auto& [none, row] : Json::parse(files.read("configs/shangdianwupin_Sheet1.json")))
    if (int(row["type"].number()) == tab)
      goods.push_back({.goodID = int(row["ID"].number()), .itemID = int(row["itemID"].number())});
  return goods;
}

/// Each tab has its own range of places in the record, so a refresh leaves the other tabs as they are.
void stock(Account& account, int tab, const Config& sheets) {
  int place = (tab - 1) * kGoodsOnATab;
  for (ShopGoods& good : account.own<Merchant>().dice.some(catalogue(tab), kGoodsOnATab)) {
    if (sheets.find<ShopItemRow>(good.goodID)->leixing == kItemGoods) {
      // The sample exists only for its entries. They are stored with the good so that contentsOf
      // can put them on the piece that is sold.
      const auto sample = makeItem(good.itemID, 1, sheets);
      good.equipBaseEntrys = sample->equipBaseEntrys;
      good.equipPinzhiEntrys = sample->equipPinzhiEntrys;
    }
    // A new object takes the place, so the mark of a sold good does not carry over to its
    // successor.
    account.shop.shopGoods.set(++place, std::make_shared<ShopGoods>(good));
  }
}

// Does not look at what the record holds: a call draws new goods for every tab. The shopID set
// here is the key under which onRefresh finds its prices.
void stockAll(Account& account, const Config& sheets) {
  account.shop.shopID = 1;
  for (int tab = 1; tab <= std::ssize(kTabs); ++tab) stock(account, tab, sheets);
}

void enter(Player& player) {
  player.tell(player.account->shop);
}

// Goods of other kinds are sold as shards. For an item, the entries from makeItem are overwritten
// with those fixed by stock, so the buyer gets what was on offer.
Amount contentsOf(const ShopGoods& good, const ShopItemRow& row, const Config& sheets) {
  if (row.leixing != kItemGoods) return shards(good.itemID, row.shuliang);
  const auto piece = makeItem(good.itemID, row.shuliang, sheets);
  piece->equipBaseEntrys = good.equipBaseEntrys;
  piece->equipPinzhiEntrys = good.equipPinzhiEntrys;
  return item(piece);
}

ShopOutcome buy(Player& player, int place) {
  const auto good = player.account->shop.shopGoods.get(place);
  if (!good || good->isHasSell) return ShopOutcome::NotForSale;
  const auto row = player.sheets().find<ShopItemRow>(good->goodID);
  // Types count from 1 and the table from 0.
  const Tab& tab = kTabs[row->type - 1];
  // jilv is a percentage, and the division drops the fraction: 250 at 85 gives 212. The privilege
  // then lowers this rounded price, and only for goods paid with temple coins.
  int price = row->jiage * row->jilv / 100;
  if (row->type == Currency::TempleCoins && player.account->hasPrivilege(PrivilegeId::ShopDiscount))
    price = price * kShopDiscountPercent / 100;

  const Goods contents{contentsOf(*good, *row, player.sheets())};
  if (!fits(player, contents)) return ShopOutcome::NoRoom;
  if (!pay(player, {item(tab.currency, price)})) return tab.lacking;
  grant(player, contents);
  // Marked only after payment and grant; from here on the first check refuses the place.
  good->isHasSell = 1;
  player.publish(ShopGoodsBought{});
  return ShopOutcome::Bought;
}

void onBuy(Player& player, const BuyShopGoods& request) {
  player.tell(BuyShopGoodsResult{buy(player, request.index), request.index});
}

void onRefresh(Player& player, const RefreshShop& request) {
  using enum RefreshShopOutcome;
  // Must come first, since the tab decides both the price and the places that stock overwrites.
  if (request.tab < 1 || request.tab > std::ssize(kTabs)) return player.tell(RefreshShopResult{NoSuchTab});
  const auto shop = player.sheets().find<ShopNewRow>(player.account->shop.shopID);
  // The second price is for the temple coin tab and the first for the others. Both are paid in
  // gems.
  if (!pay(player, {gems(shop->shuaxins.nth(Currency(request.tab) == Currency::TempleCoins ? 2 : 1))}))
    return player.tell(RefreshShopResult{LacksGems});
  stock(*player.account, request.tab, player.sheets());
  player.tell(player.account->shop);
  player.tell(RefreshShopResult{Done});
}

// Sells 1 or 10 pieces, each with its own price column. pay stands last in the condition because
// it takes the gems: a missing offer, another count or a lack of room has ended the check by then.
void onQuickBuy(Player& player, const QuickBuyItem& request) {
  const auto offer = player.sheets().find<BianjieRow>(request.itemID);
  const Goods goods{item(request.itemID, request.count)};
  if (!offer || (request.count != 1 && request.count != 10) || !fits(player, goods) ||
      !pay(player, {gems(request.count == 1 ? offer->jiage : offer->jiage1)}))
    return player.tell(QuickBuyItemResult{kRefused});
  grant(player, goods);
  player.tell(QuickBuyItemResult{0});
}

void onDayPassed(Player& player, const DayPassed&) {
  stockAll(*player.account, player.sheets());
  player.tell(player.account->shop);
}

const Registration subject({
    .name = "shop",
    .rank = 35,
    .complete = stockAll,
    .enter = enter,
    .answers = {answer(onBuy), answer(onRefresh), answer(onQuickBuy)},
    .hears = {hear(onDayPassed)},
});

}  // namespace

}  // namespace practice
