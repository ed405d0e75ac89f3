#pragma once
#include "app/Network/messages/Message.h"

// Professions: stars, shards and specialisation.
namespace app {

/// One entry of a specialisation.
struct ArmZjAttr {
  int atrrID = 0;     ///< row of the attribute entries
  int xilianPer = 0;  ///< extra percent
};

struct ArmZjInfo {
  int zjLevel = 0;
  std::vector<ArmZjAttr> zjAttrs;  ///< entry n counts from star n on
};

/// A profession.
struct ArmInfo {
  int armID = 0;
  int armStar = 0;   ///< 0: locked
  int armPices = 0;  ///< shards
  ArmZjInfo zjInfo;
};

/// One of the first replies.
struct ProfessionList {
  static constexpr int id = 967;
  OrderedMap<int, std::shared_ptr<ArmInfo>> arms;  ///< by profession
  int hun = 0;                                     ///< not used
  std::vector<uint32_t> armEquips;                 ///< not used
};

struct ProfessionChanged {
  static constexpr int id = 1853;
  std::shared_ptr<ArmInfo> info;
};

/// Kept, used by no screen.
struct ProfessionEquips {
  static constexpr int id = 1861;
  std::vector<uint32_t> armEquips;
};

/// The last star of a profession.
inline constexpr int kTopStar = 21;

/// Adds a star; the first one unlocks the profession.
struct StarUpProfession {
  static constexpr int id = 1854;
  using Reply = struct StarUpProfessionResult;
  int armID = 0;
};

/// The profession has changed already.
struct StarUpProfessionResult {
  static constexpr int id = 1855;
  StarUpOutcome result{kAbsent};
};

}  // namespace app
