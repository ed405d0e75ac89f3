#include <array>

#include "app/Data/PlayerData.h"
#include "platform/animation/Skeleton.h"

namespace app {

namespace {

/// The man and the woman whom every hero wears his skins on. Held for good: a scene that drops its animations
/// must not take them along.
const std::array<std::shared_ptr<const SkeletonData>, 2>& figures() {
  static const std::array kept = {
      skeletons.figure("animations/hero/nan/nan.json", "animations/hero/nan/nan.atlas"),
      skeletons.figure("animations/hero/nv/nv.json", "animations/hero/nv/nv.atlas"),
  };
  return kept;
}

}  // namespace

void PlayerData::preCreateSpouses() {
  figures();
}

std::shared_ptr<const SkeletonData> PlayerData::getModelByGende(int gende) {
  return figures()[gende == 1 ? 0 : 1];
}

}  // namespace app
