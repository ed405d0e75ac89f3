/*
 * Keeps the tiles of one cell in a stack and hides its objects while a wall covers them. Tiles
 * come in through `lay`, which gives the node to the board and puts a handle into the stack,
 * either on top or by floor rank. They leave through `takeOff`, which shows the objects before the
 * tile goes and hides them again if a wall is still on top. With a shown monster on the cell, both
 * steps leave the objects as they are.
 */
#include "app/Battle/Terrain/TerrainCell.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/Elements/ElementClasses.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/Terrain/TerrainSurface.h"
#include "app/Common/Config/Config.h"
#include "app/Data/PlayerData.h"
#include "platform/base/Log.h"

namespace app {

namespace {

int drawOrder(const TerrainTile& tile) {
  switch (tile.getTileType()) {
    case Battle::Tile::Type::SURFACE:
      // All floor lies under the top row: big objects reach into the row below their own.
      return getTerrainSurfaceZOrder(0);
    case Battle::Tile::Type::ELEMENT:
      return getTerrainElementZOrder(tile.grid());
    default:
      return getTerrainSoilZOrder(tile.grid());
  }
}

}  // namespace

TerrainTile* TerrainCell::getSecondTile() const {
  return tiles_.size() < 2 ? nullptr : tiles_[tiles_.size() - 2].get();
}

bool TerrainCell::isSoilOnTopTile() const {
  return top<TerrainSoil>() != nullptr;
}

void TerrainCell::fill(int coverLay, int goodsLay) {
  // A bare floor arrives as a cover id but becomes the floor tile itself, with no wall. A
  // `coverLay` of 0 with a `goodsLay` of 126 gives an ordinary floor and object 126, also without
  // a wall.
  const bool isBare = coverLay == WallId::BareFloor;
  lay(make<TerrainSurface>(*this, isBare ? coverLay : 0), Place::OnTop);
  if (goodsLay > 0) addElement(goodsLay);
  if (coverLay > 0 && !isBare) lay(make<TerrainSoil>(*this, coverLay, Floor::RoomSoil), Place::OnTop);
}

TerrainElement* TerrainCell::addElement(int elementId) {
  return layElement(elementId, Place::OnTop);
}

TerrainElement* TerrainCell::insertElement(int elementId) {
  return layElement(elementId, Place::ByFloor);
}

TerrainSoil& TerrainCell::insertSoil(int wallId) {
  NodePtr<TerrainSoil> wall = make<TerrainSoil>(*this, wallId, Floor::LaidSoil);
  // Taken before the move, which leaves `wall` empty. The board owns the node from then on.
  TerrainSoil& laid = *wall;
  lay(std::move(wall), Place::ByFloor);
  return laid;
}

TerrainElement* TerrainCell::layElement(int elementId, Place place) {
  const auto row = config.find<MazeElementRow>(elementId);
  if (!row) {
    print(concat("There is no maze element ", elementId));
    return nullptr;
  }
  NodePtr<TerrainElement> element = makeElement(*this, row);
  TerrainElement* laid = element.get();
  lay(std::move(element), place);
  return laid;
}

void TerrainCell::lay(NodePtr<TerrainTile> tile, Place place) {
  const int order = drawOrder(*tile);
  TerrainTile& laid = run_.board->adopt(std::move(tile), order);
  const auto isAbove = [&](const Handle<TerrainTile>& other) { return other->getFloor() > laid.getFloor(); };
  // By floor, a tile goes below the first one of a higher rank and above those of its own. With
  // floor, object and wall at 0, 1 and 2, a second object lands at 2 and the wall moves to 3.
  tiles_.emplace(place == Place::OnTop ? tiles_.end() : std::ranges::find_if(tiles_, isAbove), laid);
  showTerrainElements(false);
}

void TerrainCell::removeTile(TerrainTile& tile) {
  // A tile that has already left the stack is ignored, so a repeated call does not open the fog
  // again.
  if (std::ranges::count(tiles_, &tile, &Handle<TerrainTile>::get) == 0) return;
  const auto* object = dynamic_cast<TerrainElement*>(&tile);
  if (object && object->conf().fugai == 1) run_.terrain->ClickOpenClouds(grid_);
  takeOff(tile);
}

// Goes straight to `takeOff`, so it never opens the fog as `removeTile` does for some objects.
void TerrainCell::removeTopTile() {
  if (TerrainTile* tile = top()) takeOff(*tile);
}

void TerrainCell::takeOff(TerrainTile& tile) {
  // This must come before the erase: `showTerrainElements` does nothing unless a wall is on top.
  showTerrainElements(true);
  std::erase_if(tiles_, [&](const Handle<TerrainTile>& each) { return each.get() == &tile; });
  tile.remove();
  // A wall may still cover what is left.
  showTerrainElements(false);
}

void TerrainCell::removeSpeilSoil(TerrainSoil& wall) {
  const bool wasLocked = wall.isGuarded();
  removeTile(wall);
  if (!wall.leavesWall()) {
    // `setElements` is called directly because `showTerrainElements` would return at once with no
    // wall on top.
    if (!run_.room->insertOneMonster(grid_)) setElements(true);
    return;
  }
  // The new wall knows nothing of the old one, so its state is put back: the lock from
  // `wasLocked`, and the mark, if a monster is there, from the stored flag of this grid.
  TerrainSoil& restored = insertSoil(WallId::FirstStyle);
  if (wasLocked) restored.addLockSp();
  if (const auto monster = run_.room->occupantAt(grid_))
    restored.tipToHasEl_MO(playerdata.pveMapInfo.monsterFlag.get(grid_), monster->rank);
}

void TerrainCell::showTerrainElements(bool visible) {
  if (!isSoilOnTopTile()) return;
  if (const auto monster = run_.room->occupantAt(grid_); monster && monster->shown) return;
  setElements(visible);
}

void TerrainCell::setElements(bool visible) {
  for (const auto& tile : tiles_)
    if (tile->getFloor() == Floor::Element) tile->setVisible(visible);
}

}  // namespace app
