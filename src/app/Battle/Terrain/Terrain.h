#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Battle/Terrain/TerrainCell.h"
#include "platform/base/OrderedMap.h"

namespace app {

struct MapGrid;

/// The cells of a room, each a stack of tiles. The tiles themselves are children of the board, so that their
/// draw orders interleave with those of the monsters.
class Terrain : public RunPart {
 public:
  explicit Terrain(RunParts& run);

  /// Lays floor, object and wall on every cell. The fog must stand: a tile under it is built dark.
  void fillTerrain(const std::vector<MapGrid>& mapGrids);

  /// Nothing for a grid outside the room.
  TerrainCell* cell(int grid);
  const TerrainCell* cell(int grid) const;
  /// The top tile of a cell, if there is such a cell and the tile is a `T`.
  template <class T = TerrainTile>
  T* top(int grid) const {
    const TerrainCell* stack = cell(grid);
    return stack ? stack->top<T>() : nullptr;
  }
  /// The uppermost `T` of a cell, also under a wall.
  template <class T>
  T* find(int grid) const {
    const TerrainCell* stack = cell(grid);
    return stack ? stack->find<T>() : nullptr;
  }
  /// The uppermost object of each cell as it lies now, for a step that comes later; empty where there is
  /// none.
  std::vector<Handle<TerrainElement>> objectsOn(const std::vector<int>& grids) const;

  /// Opens the fog over a cell and its four neighbours: their top tiles light up, and walls over monsters get
  /// their mark.
  void ClickOpenClouds(int grid);
  /// Draws marks by grid: 1 on a wall over a monster, above 800 the reward behind a door, be it still
  /// covered.
  void createFlagOnSoil(const OrderedMap<int, int>& marks);
  /// Reserves the wall of a cell, if it has one.
  Subscription reserveWall(int grid);
  /// Takes the wall off a cell at once. False, with nothing done, if the top tile is no wall, or the hole.
  bool removeWall(int grid);
  /// The same, and reveals the monster under it.
  bool breakWall(int grid, bool withoutLocks = false);

 private:
  std::vector<TerrainCell> cells_;
};

}  // namespace app
