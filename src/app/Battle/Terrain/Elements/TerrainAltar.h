#pragma once
#include "app/Battle/Terrain/Elements/TerrainTrap.h"

namespace app {

/// An altar that lets fire fall on the monsters.
class TerrainAltar : public TerrainTrap {
 public:
  using TerrainTrap::TerrainTrap;

  void addCurEffect() override {
    TerrainTrap::addCurEffect();
    dimUnderFog();
  }
};

}  // namespace app
