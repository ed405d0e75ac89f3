/*
 * Places a tile at its cell, answers for its layer, and keeps its lock mark. Leaving goes through
 * the cell, which holds the stack; whether the tile is open is asked of the fog and cached in
 * `ifOpen_`. The lock is the mark itself: it holds until the mark is gone, not merely until
 * closing begins.
 */
#include "app/Battle/Terrain/TerrainTile.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/LockMark.h"
#include "app/Battle/Terrain/TerrainCell.h"

namespace app {

TerrainTile::TerrainTile(TerrainCell& tc, Floor floor) : run_(tc.run()), tc_(tc), floor_(floor) {
  setPosition(getPositionByGrid(grid())).setScale(MAP_SCALE::SCALE_IN_ADVENTURE);
}

int TerrainTile::grid() const {
  return tc_.grid();
}

Battle::Tile::Type TerrainTile::getTileType() const {
  switch (floor_) {
    case Floor::Surface:
      return Battle::Tile::Type::SURFACE;
    case Floor::Element:
      return Battle::Tile::Type::ELEMENT;
    default:
      return Battle::Tile::Type::SOIL;
  }
}

void TerrainTile::leave() {
  tc_.removeTile(*this);
}

bool TerrainTile::checkIfOpen() {
  ifOpen_ = run_.fog->isOpenedCloud(grid());
  return ifOpen_;
}

bool TerrainTile::isGuarded() const {
  return lockDisplay_ && !lockDisplay_->isClosing();
}

// A standing mark is kept; a closing one is replaced, or the tile would be unlocked when it
// finishes.
void TerrainTile::addLockSp() {
  if (isGuarded()) return;
  lockDisplay_.remove();
  lockDisplay_ = adopt(make<LockMark>(), kLockOrder);
}

void TerrainTile::removeLock() {
  if (lockDisplay_) lockDisplay_->close();
}

void TerrainTile::removeLockNow() {
  lockDisplay_.remove();
}

}  // namespace app
