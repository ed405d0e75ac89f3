#pragma once
#include "app/Battle/Terrain/Elements/TerrainTrap.h"

namespace app {

/// A blade that is thrown at a monster of the player's choice.
class TerrainDao : public TerrainTrap {
 public:
  using TerrainTrap::TerrainTrap;

 private:
  void confirm() override;
};

}  // namespace app
