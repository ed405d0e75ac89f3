#pragma once
#include "app/Battle/Terrain/Elements/TerrainTrap.h"

namespace app {

/// A bolt launcher. Its row names the shot, and the look that it keeps afterwards.
class TerrainBolt : public TerrainTrap {
 public:
  using TerrainTrap::TerrainTrap;

  Task OnTriggerTrap(double delay) override {
    co_await seconds(delay);
    if (clip(3).empty()) co_return;
    co_await playThen(clip(3), clip(4));
    if (clip(4).empty()) eDisplay_.remove();
  }
};

}  // namespace app
