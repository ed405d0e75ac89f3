/*
 * Works out from a good's row and the player's record what is sold, what it costs and whether he
 * can pay, so that the list, the detail and the reward popup agree.
 */
#include "app/Dlgs/Shop/ShopRules.h"

#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Widget.h"

namespace app {

using enum Currency;

int64_t holdingOf(Currency currency) {
  const RoleBasicInfo& role = playerdata.roleInfo.basicInfo;
  if (currency == Gold) return role.money;
  if (currency == Gems) return role.yb;
  // Whatever is neither gold nor gems is counted as temple coins.
  return bagdata.getItemNum(ItemId::TempleCoin);
}

Price priceOf(const ShopItemRow& row) {
  const auto currency = Currency(row.type);
  // The product is widened to 64 bits before it is cut to whole units: a price of 55 at 85 percent
  // gives 4675 / 100 = 46.
  const int64_t listed = int64_t(int(row.jiage)) * row.jilv / 100;
  const bool privileged = currency == TempleCoins && playerdata.IsHasTheTequan(PrivilegeId::ShopDiscount);
  // This last division is in floating point, so a privilege price of 90 percent would turn 46 into
  // 41.4.
  const double amount = double(listed * (privileged ? kShopDiscountPercent : 100)) / 100;
  return {.amount = amount, .currency = currency, .affordable = double(holdingOf(currency)) >= amount};
}

ItemInfo itemOf(const ShopGoods& good, const ShopItemRow& row) {
  constexpr int kItem = 1;
  // Other kinds are sold as shards, and the good's equipment entries are not copied for them.
  if (row.leixing != kItem) return asItem(shardsOf(good.itemID, row.shuliang));
  ItemInfo item = asItem({.itemID = good.itemID, .itemNum = row.shuliang, .equipLevel = 1});
  item.equipBaseEntrys = good.equipBaseEntrys;
  item.equipPinzhiEntrys = good.equipPinzhiEntrys;
  return item;
}

void showCurrency(Widget& view, Currency currency) {
  view.widget("jinbi").setVisible(currency == Gold);
  view.widget("baoshi").setVisible(currency == Gems);
  view.widget("duihuan").setVisible(currency == TempleCoins);
}

}  // namespace app
