#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// Explains a primary attribute: 1 strength, 2 intelligence, 3 agility, any other stamina. No screen opens
/// it.
class FirstAttrTip : public BaseSprite {
 public:
  explicit FirstAttrTip(int kind);
};

}  // namespace app
