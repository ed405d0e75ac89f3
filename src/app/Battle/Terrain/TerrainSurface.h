#pragma once
#include "app/Battle/Terrain/TerrainTile.h"

namespace app {

/// The floor: the bottom tile of every cell.
class TerrainSurface : public TerrainTile {
 public:
  TerrainSurface(TerrainCell& tc, int soilId);

  /// 0, or `WallId::BareFloor`, on which no skill can put anything.
  int soilId() const { return soilId_; }
  void addLockSp() override {}

 private:
  int soilId_;
};

}  // namespace app
