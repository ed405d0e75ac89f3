/*
 * Looks up talents by skill and skills by slot in two maps; a miss gives null or -1 and adds no
 * entry.
 */
#include "app/Data/UnlockTianfuMgr.h"

namespace app {

UnlockTianfuMgr unlockTianfuMgr;

std::shared_ptr<TianfuData> UnlockTianfuMgr::getTianfuData(int skillID) const {
  const auto talent = tianfus.find(skillID);
  return talent == tianfus.end() ? nullptr : talent->second;
}

void UnlockTianfuMgr::addTianfuData(int skillID, const SkillCardInfo& record) {
  // Replaces the pointer, so whoever holds the earlier talent keeps the old level.
  tianfus[skillID] = std::make_shared<TianfuData>(skillID, record);
}

int UnlockTianfuMgr::getSkillIDByLan(int slot) const {
  const auto skill = unlocktianfuLans.find(slot);
  return skill == unlocktianfuLans.end() ? -1 : skill->second;
}

}  // namespace app
