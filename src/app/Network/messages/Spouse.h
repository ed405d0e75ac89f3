#pragma once
#include "app/Network/messages/Message.h"

// Marriage, children and the heir.
namespace app {

/// One who could be married.
struct SpouseInfo {
  uint32_t onlyID = 0;
  int heroID = 0;
  std::string heroName;
  int heroArm = 0;
  int armID = 0;  ///< profession
  int pinzhi = 0;
  std::vector<int> avatars;
  int spouseID = 0;
  int sex = 0;  ///< 1: male, 2: female
  std::vector<int> tianfus;
};

/// One of the first replies, and a push.
struct SpouseRecord {
  static constexpr int id = 1751;
  std::vector<std::shared_ptr<SpouseInfo>> spouseInfos;  ///< by place, 1 to 6
  int isMatinged = 0;                                    ///< 1: a choice is to be made
};

struct ConfessToSpouse {
  static constexpr int id = 1755;
  using Reply = struct ConfessToSpouseResult;
  uint32_t onlyID = 0;
};

struct ConfessToSpouseResult {
  static constexpr int id = 1756;
  int result = kAbsent;
  int spouseInd = 0;  ///< not used
};

struct RefreshSpouses {
  static constexpr int id = 1759;
  using Reply = struct RefreshSpousesResult;
};

/// SpouseRecord came before.
struct RefreshSpousesResult {
  static constexpr int id = 1760;
  int result = kAbsent;
};

struct SummonSpouse {
  static constexpr int id = 1763;
  using Reply = struct SummonSpouseResult;
  int slot = 0;    ///< 1 to 6
  int pinzhi = 0;  ///< 3 to 5
};

/// SpouseRecord came before.
struct SummonSpouseResult {
  static constexpr int id = 1764;
  int result = kAbsent;
};

/// Kept, used by no screen.
struct SpouseAffection {
  static constexpr int id = 1758;
};

/// Has a child without marrying.
struct AdoptAlone {
  static constexpr int id = 1753;
};

/// HeroList follows.
struct ChooseHeir {
  static constexpr int id = 1757;
  uint32_t onlyID = 0;  ///< key of `HeroList::unSelectHeros`
};

/// From a cell that no screen shows.
struct HarvestBuilding {
  static constexpr int id = 1756;
  int buildingID = 0;
};

}  // namespace app
