#pragma once
#include "app/Network/messages/Message.h"

// The family hall with its nine guardians.
namespace app {

/// One attribute of the hall.
struct FeiwuInfo {
  int lev = 0;
  int curExp = 0;
};

/// One place for a guardian.
struct FamilyGuard {
  int lev = 0;
  int pieceNum = 0;
  uint32_t vahallaID = 0;  ///< the hall hero on guard, 0: nobody
};

struct GuardiansAndHallAttrs {
  static constexpr int id = 2950;
  OrderedMap<int, FeiwuInfo> feiwuMap;        ///< by attribute, 1 to 6
  OrderedMap<int, FamilyGuard> familyGuards;  ///< by place, 1 to 9
};

struct LevelUpGuardianSlot {
  static constexpr int id = 2953;
  using Reply = struct LevelUpGuardianSlotResult;
  int slot = 0;  ///< 1 to 9
};

/// GuardiansAndHallAttrs came before.
struct LevelUpGuardianSlotResult {
  static constexpr int id = 2954;
  int result = kAbsent;
};

struct SetGuardian {
  static constexpr int id = 2955;
  using Reply = struct SetGuardianResult;
  int slot = 0;            ///< 1 to 9
  uint32_t vahallaID = 0;  ///< the hall hero, 0: nobody
};

/// GuardiansAndHallAttrs came before.
struct SetGuardianResult {
  static constexpr int id = 2956;
  int result = kAbsent;
};

struct GuardAllSlots {
  static constexpr int id = 2959;
  using Reply = struct GuardAllSlotsResult;
};

/// GuardiansAndHallAttrs came before.
struct GuardAllSlotsResult {
  static constexpr int id = 2960;
};

struct DrawStarStone {
  static constexpr int id = 2957;
  using Reply = struct DrawStarStoneResult;
  int flag = 1;
};

/// GuardiansAndHallAttrs came before.
struct DrawStarStoneResult {
  static constexpr int id = 2958;
  int result = kAbsent;
  OrderedMap<int, int> changeNums;  ///< pieces gained, by place 1 to 9
};

}  // namespace app
