/*
 * Holds one stack of tiles for each grid and carries out the changes in which walls, fog and
 * monsters meet. Lookups go through `cell`, which gives null outside the room, and `top` and
 * `find` pass that null on. Opening fog ends in `createFlagOnSoil`, which can also be called with
 * marks of its own, and breaking a wall hands over to the room to bring out the monster.
 */
#include "app/Battle/Terrain/Terrain.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Network/messages/Run.h"
#include "platform/base/Concat.h"
#include "platform/base/Log.h"

namespace app {

namespace {

constexpr int kMonsterMark = 1;
constexpr int kLastWallMark = 800;  ///< a higher mark is the element behind a door
constexpr int kSinkhole = 126;      ///< an object that keeps its look when the fog opens

}  // namespace

Terrain::Terrain(RunParts& run) : RunPart(run, "terrain") {
  // The tiles refer to their cells, so the list never grows again.
  cells_.reserve(kGridCount);
  for (const int grid : allGrids()) cells_.emplace_back(run, grid);
}

void Terrain::fillTerrain(const std::vector<MapGrid>& mapGrids) {
  for (const int grid : allGrids()) {
    // Where the list is too short, the remaining cells are filled from a default record.
    const MapGrid record = grid < std::ssize(mapGrids) ? mapGrids[grid] : MapGrid{};
    cells_[grid].fill(record.coverLay, record.goodsLay);
  }
}

const TerrainCell* Terrain::cell(int grid) const {
  if (isValidGrid(grid)) return &cells_[grid];
  // `kNoGrid` is an accepted way to say "no cell", so only other grids outside the room are
  // logged.
  if (grid != kNoGrid) print(concat("The room has no cell ", grid));
  return nullptr;
}

TerrainCell* Terrain::cell(int grid) {
  // The cast only takes back the const added on this line: this overload runs on an object that is
  // not const.
  return const_cast<TerrainCell*>(std::as_const(*this).cell(grid));
}

// The result has the length and order of `grids`, with empty handles in the gaps, so a caller can
// match the two by index.
std::vector<Handle<TerrainElement>> Terrain::objectsOn(const std::vector<int>& grids) const {
  std::vector<Handle<TerrainElement>> objects(grids.size());
  for (size_t index = 0; index < grids.size(); ++index)
    if (auto* object = find<TerrainElement>(grids[index])) objects[index] = *object;
  return objects;
}

void Terrain::ClickOpenClouds(int grid) {
  if (!cell(grid)) return;
  std::vector<int> opened{grid};
  getDirect4Range(grid, 1, [&](int next) {
    opened.push_back(next);
    // False lets the walk go on to the next neighbour.
    return false;
  });

  OrderedMap<int, int> marks;
  for (const int each : opened) {
    const auto* object = top<TerrainElement>(each);
    if (TerrainTile* tile = top(each); tile && !(object && object->id() == kSinkhole))
      tile->changeAnimation();
    // Every opened cell is put forward; `createFlagOnSoil` drops those without a wall or a
    // monster.
    marks.set(each, kMonsterMark);
  }
  run_.fog->openClouds(opened);
  createFlagOnSoil(marks);
}

void Terrain::createFlagOnSoil(const OrderedMap<int, int>& marks) {
  bool monsterMarked = false;
  for (const auto& [grid, value] : marks) {
    if (auto* door = find<TerrainExitRecord>(grid); door && value > kLastWallMark)
      door->AddRewardEffect(value);

    auto* wall = top<TerrainSoil>(grid);
    // `flagid` is the mark that the wall already has. At 1 or more, the wall is skipped, so
    // opening the same fog twice neither draws the mark again nor reports it.
    if (!wall || value != kMonsterMark || value <= wall->flagid()) continue;
    if (const auto monster = run_.room->occupantAt(grid)) {
      wall->tipToHasEl_MO(value, monster->rank);
      monsterMarked = true;
    }
  }
  // Reported once for the whole batch, however many walls were marked.
  if (monsterMarked) run_.room->monsterMarked();
}

Subscription Terrain::reserveWall(int grid) {
  auto* wall = top<TerrainSoil>(grid);
  return wall ? wall->reserve() : Subscription();
}

bool Terrain::removeWall(int grid) {
  const auto* wall = top<TerrainSoil>(grid);
  if (!wall || wall->isHole()) return false;
  cell(grid)->removeTopTile();
  return true;
}

// True means that a wall was removed, not that a monster lay under it: the result of
// `insertOneMonster` is not passed on.
bool Terrain::breakWall(int grid, bool withoutLocks) {
  if (!removeWall(grid)) return false;
  run_.room->insertOneMonster(grid, withoutLocks);
  return true;
}

}  // namespace app
