#pragma once
#include <map>
#include <memory>

#include "app/Data/TianfuData.h"

namespace app {

/// The talents held, and the slots that they are set into. No message fills it.
class UnlockTianfuMgr {
 public:
  using Tianfus = std::map<int, std::shared_ptr<TianfuData>>;

  Tianfus tianfus;                      ///< by skill
  std::map<int, int> unlocktianfuLans;  ///< skills by slot, from 1

  std::shared_ptr<TianfuData> getTianfuData(int skillID) const;

  // No screen calls these.
  const Tianfus& getAllTianfuData() const { return tianfus; }
  /// Replaces a talent of the same skill.
  void addTianfuData(int skillID, const SkillCardInfo& record);
  void addTianfuLan(int slot, int skillID) { unlocktianfuLans[slot] = skillID; }
  bool IsUnlock(int slot) const { return unlocktianfuLans.contains(slot); }
  /// Slots open one after another.
  bool isCanUnlock(int slot) const { return slot == 1 || IsUnlock(slot - 1); }
  int getSkillIDByLan(int slot) const;  ///< -1: none
};

extern UnlockTianfuMgr unlockTianfuMgr;

}  // namespace app
