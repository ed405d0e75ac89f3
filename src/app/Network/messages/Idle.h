#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// Idle rewards, and sweeps of gates already won.
namespace app {

struct IdleRecord {
  static constexpr int id = 2901;
  int64_t beginTime = 0;
  int curCapter = 0;       ///< chapter in which the hero idles
  int leftNum = 0;         ///< quick uses left
  int getOrFlushFlag = 0;  ///< 0: the next quick use is free
};

/// Answer: IdleTime.
struct AskIdleTime {
  static constexpr int id = 2902;
};

struct IdleTime {
  static constexpr int id = 2903;
  int haveTime = 0;  ///< seconds
};

struct ClaimIdleRewards {
  static constexpr int id = 2904;
  using Reply = struct ClaimIdleRewardsResult;
};

struct ClaimIdleRewardsResult {
  static constexpr int id = 2905;
  int result = kAbsent;
  std::vector<RewardItem> retAwardItems;
  std::vector<RewardItem> guardAddDropInfo;  ///< what the guardians added
};

struct UseQuickIdle {
  static constexpr int id = 2906;
  using Reply = struct UseQuickIdleResult;
};

/// IdleRecord came before.
struct UseQuickIdleResult {
  static constexpr int id = 2907;
  QuickIdleOutcome result{kAbsent};
  std::vector<RewardItem> retAwardItems;
};

struct SweepGate {
  static constexpr int id = 2908;
  using Reply = struct SweepGateResult;
  int mapID = 0;
  int count = 0;  ///< 1 or 5
};

struct SweepGateResult {
  static constexpr int id = 2909;
  SweepOutcome result{kAbsent};
  std::vector<RewardItem> retAwardItems;
};

}  // namespace app
