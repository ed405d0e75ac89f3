#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// The equipment workshop: enhance, merge, reroll, awaken.
namespace app {

struct EnhanceMaterial {
  uint32_t onlyID = 0;
  int itemNum = 0;
};

struct EnhanceEquip {
  static constexpr int id = 1604;
  using Reply = struct EnhanceEquipResult;
  uint32_t flag = 0;  ///< 0: a piece of the own hero, else the unique id of the hall hero
  uint32_t onlyID = 0;
  std::vector<EnhanceMaterial> materials;
};

struct EnhanceEquipResult {
  static constexpr int id = 1605;
  EnhanceOutcome result{kAbsent};
  std::shared_ptr<ItemInfo> finaEquipInfo;
};

struct MergeEquip {
  static constexpr int id = 1610;
  using Reply = struct MergeEquipResult;
  std::vector<uint32_t> onlyIDs;  ///< three pieces, in the order of the slots
};

struct MergeEquipResult {
  static constexpr int id = 1611;
  MergeOutcome result{kAbsent};
  std::shared_ptr<ItemInfo> finaEquipInfo;
  std::vector<RewardItem> retAwardItems;
};

struct RerollEquip {
  static constexpr int id = 1612;
  using Reply = struct RerollEquipResult;
  uint32_t flag = 0;  ///< as in EnhanceEquip
  uint32_t onlyID = 0;
  std::vector<int> lockFlags;  ///< one for each quality entry, 1: stays
};

struct RerollEquipResult {
  static constexpr int id = 1613;
  RerollOutcome result{kAbsent};
  std::shared_ptr<ItemInfo> finaEquipInfo;
};

struct AwakenEquip {
  static constexpr int id = 1616;
  using Reply = struct AwakenEquipResult;
  uint32_t flag = 0;  ///< as in EnhanceEquip
  uint32_t onlyID = 0;
};

struct AwakenEquipResult {
  static constexpr int id = 1617;
  AwakenOutcome result{kAbsent};
  std::shared_ptr<ItemInfo> finaEquipInfo;
};

}  // namespace app
