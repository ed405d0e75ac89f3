#pragma once
#include "app/Network/messages/Message.h"

// Items in the warehouse, in the pack of a run and on a hero.
namespace app {

/// One attribute of a piece of equipment.
struct EquipEntry {
  int entryID = 0;  ///< row of the attribute entries
  int attriVal = 0;
  bool operator==(const EquipEntry&) const = default;
};

/// One stack of the warehouse, the run pack, the loot or a shop.
struct ItemInfo {
  uint32_t onlyID = 0;
  int itemID = 0;
  int itemNum = 0;
  int isNew = 0;  ///< 0: still new
  int isBind = 0;
  int equipLevel = 0;  ///< -1: shards of the profession `itemID`
  int curExp = 0;
  std::vector<EquipEntry> equipBaseEntrys;
  std::vector<EquipEntry> equipPinzhiEntrys;
  Local<int> index;  ///< place in the warehouse, set by those who pick items out of it
};

/// One piece that a hero wears.
struct WornEquip {
  uint32_t onlyID = 0;
  int equipID = 0;
  int level = 0;
  int curExp = 0;
  int isNew = 0;
  int isBind = 0;
  std::vector<EquipEntry> equipBaseEntrys;
  std::vector<EquipEntry> equipPinzhiEntrys;
};

/// One line of a reward.
struct RewardItem {
  int itemID = 0;
  int itemNum = 0;
  int equipLevel = 0;  ///< -1: shards of the profession `itemID`
};

/// Answer: WarehouseChanged.
struct AskWarehouse {
  static constexpr int id = 2002;
};

/// The whole warehouse. One of the first replies.
struct WarehouseRecord {
  static constexpr int id = 2001;
  int bagSize = 0;
  int bagIsFull = 0;
  OrderedMap<int, std::shared_ptr<ItemInfo>> itemProps;  ///< by place, from 1
};

struct WarehouseChanged {
  static constexpr int id = 2003;
  int isAllUpdate = 0;                               ///< 0: replaces everything, 1: sets the given places
  OrderedMap<int, std::shared_ptr<ItemInfo>> props;  ///< by place, from 1
  int bagIsFull = 0;
  int index = 0;  ///< not used
};

/// Sells whole stacks.
struct SellItems {
  static constexpr int id = 2007;
  using Reply = struct SellItemsResult;
  std::vector<uint32_t> onlyIDs;
};

/// The warehouse has changed already.
struct SellItemsResult {
  static constexpr int id = 2008;
  int result = kAbsent;  ///< 0: sold
};

struct DiscardItems {
  static constexpr int id = 1129;
  using Reply = struct DiscardItemsResult;
  std::vector<uint32_t> onlyIDs;
};

/// The warehouse has changed already.
struct DiscardItemsResult {
  static constexpr int id = 1285;
};

struct MarkItemSeen {
  static constexpr int id = 1609;
  uint32_t onlyID = 0;
};

struct EquipItem {
  static constexpr int id = 1600;
  using Reply = struct EquipItemResult;
  uint32_t onlyID = 0;
  int source = 0;  ///< 1: run pack, 2: warehouse
};

/// Hero and warehouse have changed already.
struct EquipItemResult {
  static constexpr int id = 1601;
  EquipOutcome result{kAbsent};
};

struct UnequipItem {
  static constexpr int id = 1602;
  using Reply = struct UnequipItemResult;
  uint32_t onlyID = 0;
  int source = 0;  ///< 1: run pack, 2: warehouse
};

struct UnequipItemResult {
  static constexpr int id = 1603;
  UnequipOutcome result{kAbsent};
};

/// Lets the hero put on the best that there is.
struct EquipBest {
  static constexpr int id = 1614;
  using Reply = struct EquipBestResult;
  int flag = 0;
};

struct EquipBestResult {
  static constexpr int id = 1615;
  int result = kAbsent;
};

/// Buys a consumable that is missing just now.
struct QuickBuyItem {
  static constexpr int id = 1761;
  using Reply = struct QuickBuyItemResult;
  int count = 0;  ///< 1 or 10
  int itemID = 0;
};

/// The warehouse has changed already.
struct QuickBuyItemResult {
  static constexpr int id = 1762;
  int result = kAbsent;
};

}  // namespace app
