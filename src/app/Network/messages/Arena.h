#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/Network/messages/Hall.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// Line-ups, opponents, fights and ranks of the arena.
namespace app {

/// One line of a rank list or of the opponents.
struct HallRankInfo {
  uint32_t roleID = 0;  ///< in the own line the place, 0: not ranked
  int huizhangID = 0;   ///< badge, 0: no opponent
  std::string nickName;
  int roleLevel = 0;
  int score = 0;
  int zhanli = 0;
};

/// Answer: OpponentList.
struct AskOpponents {
  static constexpr int id = 1290;
};

struct OpponentList {
  static constexpr int id = 1291;
  std::vector<HallRankInfo> valhallaList;  ///< up to four
};

struct AskOpponentLineup {
  static constexpr int id = 1294;
  using Reply = struct OpponentLineup;
  uint32_t roleID = 0;
};

struct OpponentLineup {
  static constexpr int id = 1295;
  ArenaInfo vahallaInfo;
  OrderedMap<int, uint32_t> vahallaGroup;                           ///< place 1 to 6 -> unique id, 0: empty
  OrderedMap<uint32_t, std::shared_ptr<HallHero>> vahallaHeroInfo;  ///< by unique id
};

/// Against the family of the last OpponentLineup.
struct StartArenaFight {
  static constexpr int id = 1288;
  using Reply = struct StartArenaFightResult;
  int zhenXingID = 0;  ///< formation of attack
};

struct StartArenaFightResult {
  static constexpr int id = 1289;
  ArenaOutcome result{kAbsent};
  int rankID = 0;
  int rank = 0;  ///< places won or lost
};

struct EditLineup {
  static constexpr int id = 1292;
  using Reply = struct EditLineupResult;
  uint32_t onlyID = 0;  ///< the hall hero to put in or take out, 0: everybody out
  LineupKind kind{};
};

/// LineupsChanged came before.
struct EditLineupResult {
  static constexpr int id = 1293;
  LineupOutcome result{kAbsent};
  int toGrid = 0;  ///< the place
  uint32_t onlyID = 0;
};

/// As in HallRecord.
struct LineupsChanged {
  static constexpr int id = 1296;
  ArenaInfo vahallaInfo;
  OrderedMap<int, uint32_t> valhallaGroup;
  OrderedMap<int, uint32_t> valhallaOwnGroup;
};

struct ClaimRankReward {
  static constexpr int id = 1297;
  using Reply = struct ClaimRankRewardResult;
};

struct ClaimRankRewardResult {
  static constexpr int id = 1298;
  int result = kAbsent;
  std::vector<RewardItem> retAwardItems;
};

inline constexpr int kFormations = 6;

/// A formation.
struct ZhenxingInfo {
  int id = 0;
  int lev = 0;  ///< 0: locked
};

struct FormationList {
  static constexpr int id = 2861;
  std::vector<ZhenxingInfo> allZhenxings;  ///< all, in the order of their ids
};

struct FormationChanged {
  static constexpr int id = 2866;
  ZhenxingInfo oneZhenxingInfo;
};

/// Also unlocks.
struct LevelUpFormation {
  static constexpr int id = 2862;
  using Reply = struct LevelUpFormationResult;
  int zhenXingID = 0;
};

/// FormationChanged came before.
struct LevelUpFormationResult {
  static constexpr int id = 2863;
  int result = kAbsent;
};

struct ChooseFormation {
  static constexpr int id = 2864;
  using Reply = struct ChooseFormationResult;
  LineupKind kind{};
  int zhenXingID = 0;
};

/// LineupsChanged came before.
struct ChooseFormationResult {
  static constexpr int id = 2865;
};

/// Answer: HallRanks.
struct AskHallRanks {
  static constexpr int id = 2733;
  HallBoard kind{};
};

/// Does not tell which kind it answers.
struct HallRanks {
  static constexpr int id = 2734;
  std::vector<HallRankInfo> valhallaRanks;
  HallRankInfo valRankInfo;  ///< the own line
};

}  // namespace app
