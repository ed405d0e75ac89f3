#pragma once
#include "app/Battle/Terrain/Elements/TerrainTrap.h"

namespace app {

/// A powder keg, which leaves with its explosion.
class TerrainBomb : public TerrainTrap {
 public:
  using TerrainTrap::TerrainTrap;

  void addCurEffect() override { addLook(); }
  Task OnTriggerTrap(double /*delay*/) override { return playAndLeave("baozha"); }
};

}  // namespace app
