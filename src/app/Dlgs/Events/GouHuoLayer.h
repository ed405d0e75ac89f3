#pragma once
#include <memory>
#include <vector>

#include "app/Base/BaseSprite.h"

namespace app {

struct HeroInfo;

/// The fallen heroes who sit around the campfire, and what they say.
class GouHuoLayer : public BaseSprite {
 public:
  explicit GouHuoLayer(const std::vector<std::shared_ptr<HeroInfo>>& fiveRoleInfos);
};

}  // namespace app
