#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/Common/Constants/Results.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Message.h"

// The family: its name, its road, its page and its rank.
namespace app {

/// Creates the first hero.
struct FoundFamily {
  static constexpr int id = 1206;
  using Reply = struct FoundFamilyResult;
  std::string familyName;
  std::string heroName;
  int sex = 0;               ///< 1: male, 2: female
  std::vector<int> avatars;  ///< four parts of the appearance
  int huizhangID = 0;        ///< badge
};

struct FoundFamilyResult {
  static constexpr int id = 1207;
  RoleReNameResult result{kAbsent};
  std::string newName;
  int huizhangID = 0;
  int64_t timeStamp = 0;
};

struct SaveFamilyName {
  static constexpr int id = 1002;
  using Reply = struct SaveFamilyNameResult;
  std::string name;
  int huizhangID = 0;  ///< badge
};

struct SaveFamilyNameResult {
  static constexpr int id = 1003;
  RoleReNameResult result{kAbsent};
  std::string newName;
};

/// One of the first replies, and a push.
struct FamilyRoad {
  static constexpr int id = 2752;
  OrderedMap<int, int> getAwardFlags;  ///< by level, every level has its entry; rewards claimed, 0 to 2
  std::vector<int> unlockFlags;        ///< not used
};

/// The first reward of a level, then the second.
struct ClaimFamilyRoad {
  static constexpr int id = 2753;
  using Reply = struct ClaimFamilyRoadResult;
  int level = 0;
};

/// ClaimedItems and FamilyRoad came before.
struct ClaimFamilyRoadResult {
  static constexpr int id = 2754;
  ClaimOutcome result{kAbsent};
  int level = 0;
};

/// Answer: OwnFamily.
struct AskOwnFamily {
  static constexpr int id = 2757;
  int flag = 1;
};

/// One of the first replies.
struct OwnFamily {
  static constexpr int id = 2756;
  std::vector<int> countInfos;                         ///< fourteen counters
  std::vector<std::shared_ptr<HeroInfo>> familyHeros;  ///< up to three
};

/// Answer: OtherFamily.
struct AskOtherFamily {
  static constexpr int id = 2727;
  uint32_t roleID = 0;
};

/// As OwnFamily.
struct OtherFamily {
  static constexpr int id = 2728;
  std::vector<int> countInfos;
  std::vector<std::shared_ptr<HeroInfo>> familyHeros;
};

/// One line of a rank list of families.
struct FamilyRankInfo {
  uint32_t roleID = 0;  ///< in the own line the place, 0: not ranked
  int huizhangID = 0;   ///< badge
  std::string nickName;
  int roleLevel = 0;
  int64_t totoalMoney = 0;
  int maxLayer = 0;
};

/// Answer: FamilyRanks.
struct AskFamilyRanks {
  static constexpr int id = 2702;
  FamilyBoard kind{};  ///< `Level` asks for wealth and layer, too
};

/// The tower uses `maxLayerRanks` and `ownerMaxLayer` alone.
struct FamilyRanks {
  static constexpr int id = 2705;
  std::vector<FamilyRankInfo> levelRanks;
  std::vector<FamilyRankInfo> moneyRanks;
  std::vector<FamilyRankInfo> maxLayerRanks;
  FamilyRankInfo ownerLevelRankInfo;
  FamilyRankInfo ownerMoneyRankInfo;
  FamilyRankInfo ownerMaxLayer;
};

}  // namespace app
