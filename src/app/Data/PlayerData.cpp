#include "app/Data/PlayerData.h"

#include "platform/animation/Skeletons.h"

namespace app {

PlayerData playerdata;

void PlayerData::apply(const CurrentMap& reply) {
  PlayerRun::apply(reply);
  PlayerModes::apply(reply);
}

void PlayerData::preCreateSpouses() {
  for (const int gende : {1, 2}) getModelByGende(gende);
}

std::shared_ptr<const SkeletonData> PlayerData::getModelByGende(int gende) {
  return gende == 1 ? skeletons.figure("animations/hero/nan/nan.json", "animations/hero/nan/nan.atlas")
                    : skeletons.figure("animations/hero/nv/nv.json", "animations/hero/nv/nv.atlas");
}

}  // namespace app
