/*
 * Keeps the locks on walls in step with the guarding monsters next to them. Monsters and walls are
 * looked up at the moment of each call, and nothing is stored here. Several guards can hold one
 * wall, so a release first asks whether another guard remains.
 */
#include "app/Battle/Terrain/Guards.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"

namespace app {

namespace {

bool guards(const Occupant& monster) {
  return monster.guarding;
}

bool watches(const Occupant& monster) {
  return monster.shown && monster.asleep;
}

std::vector<int> around(int grid) {
  return neighbours(grid, Battle::Directs8);
}

}  // namespace

void Guards::addLock(int grid) {
  const auto owner = run_.room->occupantAt(grid);
  if (!owner || !guards(*owner)) return;
  // A poison wall is locked only by taking the place of a locked wall.
  for (TerrainSoil* wall : wallsAround(grid))
    if (wall->soilId() != WallId::Poison) wall->addLockSp();
}

// The monster on `grid` is left out of the question, so it may still be in the room during the
// call. A wall between two guards stays locked when the first is released, provided that the
// second still guards.
void Guards::removeLock(int grid) {
  for (TerrainSoil* wall : wallsAround(grid))
    if (!anyOtherAround(wall->grid(), grid, guards)) wall->removeLock();
}

void Guards::removeLockNow(int grid) {
  for (TerrainSoil* wall : wallsAround(grid))
    if (!anyOtherAround(wall->grid(), grid, guards)) wall->removeLockNow();
}

void Guards::clearWarnings(int grid) {
  for (const int watched : around(grid)) {
    // An object whose own cell holds a monster keeps its marker, whoever else watches it.
    auto* object = run_.terrain->top<TerrainElement>(watched);
    if (object && !run_.room->occupantAt(watched) && !anyOtherAround(watched, grid, watches))
      object->removeWarningNow();
  }
}

std::vector<TerrainSoil*> Guards::wallsAround(int grid) const {
  std::vector<TerrainSoil*> walls;
  for (const int guarded : around(grid))
    if (auto* wall = run_.terrain->top<TerrainSoil>(guarded)) walls.push_back(wall);
  return walls;
}

bool Guards::anyOtherAround(int grid, int except, bool (*holds)(const Occupant&)) const {
  return std::ranges::any_of(around(grid), [&](int other) {
    const auto monster = run_.room->occupantAt(other);
    return other != except && monster && holds(*monster);
  });
}

}  // namespace app
