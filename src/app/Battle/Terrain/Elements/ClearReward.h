#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// What appears when a room is cleared.
class ClearReward : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

 protected:
  /// Comes into view under a burst.
  void appear(Vec2 burstAt);
};

}  // namespace app
