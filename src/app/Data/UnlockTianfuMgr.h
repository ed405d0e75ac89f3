#pragma once
#include <map>
#include <memory>

#include "app/Data/TianfuData.h"

namespace app {

/// The talents held, and the slots that they are set into. No message fills it.
class UnlockTianfuMgr {
 public:
  std::map<int, std::shared_ptr<TianfuData>> tianfus;  ///< by skill
  std::map<int, int> unlocktianfuLans;                 ///< skills by slot, from 1

  std::shared_ptr<TianfuData> getTianfuData(int skillID) const;
};

extern UnlockTianfuMgr unlockTianfuMgr;

}  // namespace app
