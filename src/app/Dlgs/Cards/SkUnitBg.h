#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// The ground of an extra offer that a set bonus has opened: the kind of the card on it, and the tier, 1
/// to 3.
class SkUnitBg : public BaseSprite {
 public:
  SkUnitBg(int skillID, int tier);
};

}  // namespace app
