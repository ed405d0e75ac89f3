/*
 * Notes the door cells from the map when it is built, and bars or opens the exits that are there
 * at the time of a call. The room's rules decide whether doors are barred, and they are told when
 * the last monster is gone.
 */
#include "app/Battle/map/Doors.h"

#include <algorithm>

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/map/RoomTutorial.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Network/messages/Run.h"

namespace app {

Doors::Doors(RunParts& run)
    : RunPart(run, "doors"),
      menGrid_(gridsWhere([](const MapGrid& cell) { return isDoor(cell.goodsLay); })) {}

void Doors::AddRoomDoors() {
  const Barring barring = run_.rules->kind().barring;
  // An empty team alone does not prevent the barring, since the rules may still ask for it.
  if (barring == Barring::Never || (run_.team->IsEmpty() && !run_.rules->barsDoors())) return;
  if (barring == Barring::Late)
    after(kLateDelay, [this] { lock(); });
  else
    lock();
}

void Doors::RemoveRoomDoors() {
  if (!run_.team->IsEmpty()) return;
  run_.rules->lastMonsterDied();
  run_.roomTutorial->lastMonsterDied();
}

void Doors::lock() {
  for (TerrainExitRecord* door : doors()) door->AddLockDoorEffect();
}

void Doors::unlock() {
  for (TerrainExitRecord* door : doors()) door->RemoveLockDoorEffect();
}

std::vector<TerrainExitRecord*> Doors::doors() const {
  std::vector<TerrainExitRecord*> found;
  // Exits are looked up anew for each call, and a door cell without one is skipped.
  for (const int grid : menGrid_)
    if (auto* door = run_.terrain->find<TerrainExitRecord>(grid)) found.push_back(door);
  return found;
}

}  // namespace app
