/*
 * Opens what is left on the board of a cleared room cell by cell, then hands the reward to the
 * room's rules. The announcement waits in announced_ until the sweep starts and moves it to
 * reward_.
 */
#include "app/Battle/map/ClearSweep.h"

#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/map/RoomTutorial.h"
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {
namespace {

constexpr double kStep = 0.1;

}  // namespace

ClearSweep::ClearSweep(RunParts& run) : RunPart(run, "sweep") {
  listen<RoomCleared>([this](const RoomCleared& push) {
    announced_ = push;
    startAfterLastPlay();
  });
}

/// Whatever ends the room starts the sweep. On a line that stalls, that may be over before the announcement
/// comes.
Task ClearSweep::startAfterLastPlay() {
  co_await expected_.over();
  if (run_.team->monsters().empty() && !run_.rules->barsDoors()) checkPefectPassgate();
}

void ClearSweep::checkPefectPassgate() {
  if (!announced_) return;
  startOpenGrid();
  run_.roomTutorial->sweepStarted();
}

void ClearSweep::startOpenGrid() {
  if (announced_) reward_ = *std::exchange(announced_, std::nullopt);
  // A start during a sweep can still replace reward_, which the running sweep reads only at its
  // end.
  if (!isSweeping()) sweep_ = OpenAllGrids();
}

Task ClearSweep::OpenAllGrids() {
  for (const int grid : allGrids())
    if (open(grid)) co_await seconds(kStep);
  // The exchange leaves a blank reward, which a later sweep without an announcement would hand
  // over.
  run_.rules->AddPefectGateBox(std::exchange(reward_, {}));
}

bool ClearSweep::open(int grid) {
  if (auto* object = run_.terrain->top<TerrainElement>(grid)) {
    object->changeAnimation();
    return true;
  }
  auto* wall = run_.terrain->top<TerrainSoil>(grid);
  // A hole or a bare cell gives false, and the sweep goes on without its 0.1 s pause.
  if (!wall || wall->isHole()) return false;
  if (TerrainTile* below = wall->getTc().getSecondTile()) below->changeAnimation();
  run_.heroVitals->updateHudunByWhen(eHP_When_Update::Hp_Update_Round_Add);
  wall->dug();
  return true;
}

}  // namespace app
