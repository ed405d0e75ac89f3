#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// The shop with its three tabs.
namespace app {

/// One good of the shop.
struct ShopGoods {
  int goodID = 0;
  int itemID = 0;     ///< an item, or a profession whose shards are sold
  int isHasSell = 0;  ///< 0: on sale
  std::vector<EquipEntry> equipBaseEntrys;
  std::vector<EquipEntry> equipPinzhiEntrys;
  Local<int> index;  ///< place in the shop, from 1
};

/// What is on sale. One of the first replies, and a push.
struct ShopRecord {
  static constexpr int id = 977;
  OrderedMap<int, std::shared_ptr<ShopGoods>> shopGoods;  ///< by place, from 1
  int leftFlushNum = 0;
  int shopID = 0;
};

struct BuyShopGoods {
  static constexpr int id = 2100;
  using Reply = struct BuyShopGoodsResult;
  int index = 0;  ///< place in the shop, from 1
};

struct BuyShopGoodsResult {
  static constexpr int id = 2101;
  ShopOutcome result{kAbsent};
  int index = 0;
};

struct RefreshShop {
  static constexpr int id = 2102;
  using Reply = struct RefreshShopResult;
  int tab = 0;  ///< by `Currency`
};

/// ShopRecord came before.
struct RefreshShopResult {
  static constexpr int id = 2103;
  RefreshShopOutcome result{kAbsent};
};

}  // namespace app
