#include "app/Data/UnlockTianfuMgr.h"

namespace app {

UnlockTianfuMgr unlockTianfuMgr;

std::shared_ptr<TianfuData> UnlockTianfuMgr::getTianfuData(int skillID) const {
  const auto talent = tianfus.find(skillID);
  return talent == tianfus.end() ? nullptr : talent->second;
}

}  // namespace app
