/*
 * Changes single cells of the board on behalf of skills. Objects that the server announces are
 * queued and taken out by caster cell and skill, so each push is used once; the other edits get
 * their cells straight from the caller. Laying a wall also affects the monster on the cell,
 * through the team and the room. The two sweeping removals are spread over time, one by awaiting
 * between cells and one by setting a timer for each object.
 */
#include "app/Battle/Monster/BoardEdits.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Data/PlayerData.h"
#include "platform/animation/Effect.h"
#include "platform/base/Log.h"

namespace app {

namespace {

constexpr double kStepSeconds = 0.1;

}  // namespace

// The position is copied once and does not follow the hero afterwards; AddJuDuYouEr looks its
// pushes up by this value.
BoardEdits::BoardEdits(RunParts& run) : RunPart(run, "boardEdits"), beginPos_(playerdata.pveMapInfo.curPos) {
  listen<ElementsChanged>([this](const ElementsChanged& push) { mAdd_Element.add(push); });
}

std::optional<ElementsChanged> BoardEdits::getSkillAddEInfo(int grid, int skillId) {
  return mAdd_Element.take(
      [&](const ElementsChanged& push) { return push.spellGrid == grid && push.skillId == skillId; });
}

void BoardEdits::AddJuDuYouEr(int skillId) {
  const auto bait = getSkillAddEInfo(beginPos_, skillId);
  if (!bait || bait->tagGrids.empty()) return;
  // Only the first target gets the bait; further ones are ignored.
  const int grid = bait->tagGrids.front();
  if (auto* wall = run_.terrain->top<TerrainSoil>(grid))
    wall->getTc().insertElement(bait->elementId);
  else
    addElement(grid, bait->elementId);
}

void BoardEdits::addElement(int grid, int elementId) {
  TerrainCell* cell = run_.terrain->cell(grid);
  if (!cell) return;
  run_.boardEffects->removeItemEffect(grid);
  cell->insertElement(elementId);
}

void BoardEdits::addSpeilSoil_du(int grid, int soilId) {
  TerrainCell* cell = run_.terrain->cell(grid);
  if (!cell) return;
  TerrainSoil* old = cell->top<TerrainSoil>();
  // Read before the old wall leaves and passed on to the new one; a guarded cell would otherwise
  // lose its lock.
  const bool locked = old && old->isGuarded();
  if (old) old->leave();
  TerrainSoil& wall = cell->insertSoil(soilId);
  if (locked) wall.addLockSp();

  if (Monster* covered = run_.team->getMonsterByIndex(grid)) {
    run_.room->monsterCovered(grid);
    covered->monsterShow(false);
  }
}

void BoardEdits::MosterRemoveSoil_du(int grid) {
  if (auto* wall = run_.terrain->top<TerrainSoil>(grid)) wall->removeDugDuSoil();
}

void BoardEdits::addJuduFlagSoil(int effectId, int grid) {
  if (auto* wall = run_.terrain->top<TerrainSoil>(grid)) wall->juduSoilAddEffect(effectId);
}

Task BoardEdits::skillRemoveSoilAndElement(std::vector<int> grids) {
  for (const int grid : grids) {
    // Waits before each cell, even one with nothing to remove, and looks at the cell only then.
    // Three cells come due after about 0.1, 0.2 and 0.3 s.
    co_await seconds(kStepSeconds);
    TerrainTile* tile = run_.terrain->top<TerrainSoil>(grid);
    if (auto* object = run_.terrain->top<TerrainElement>(grid);
        object && object->kind() != MazeElementType::EXIT)
      tile = object;
    // With an exit on top no tile was chosen, so the cell keeps its item effect too.
    if (!tile) continue;
    run_.boardEffects->removeItemEffect(grid);
    tile->leave();
  }
}

void BoardEdits::removeLongling() {
  // Counts scales, not cells, so they go at even steps however far apart they lie: the first after
  // 0.1 s, the second after 0.2 s.
  int count = 0;
  for (const int grid : allGrids()) {
    auto* scale = run_.terrain->top<TerrainElement>(grid);
    if (scale && scale->id() == ElementId::DragonScale)
      scale->after(kStepSeconds * ++count, [scale] { scale->ClearTile(); });
  }
}

}  // namespace app
