/*
 * Plays a room without a puzzle of its own and gives the puzzle rooms their shared steps. Arming
 * goes through ResetLockStatus, and a confirmed dialog through SetElementResult, which asks for
 * the cell, opens the puzzle and calls the opened hook last.
 */
#include "app/Battle/map/Rooms/RoomRules.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Battle/map/Doors.h"
#include "app/Battle/map/EventResults.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Run.h"

namespace app {

RoomRules::RoomRules(RunParts& run, const RoomKind& kind) : RunPart(run, "rules"), kind_(kind) {}

void RoomRules::SetElementResult(int grid) {
  const ElementState* puzzle = GetElementsByGridNO(kPuzzleKey);
  // Only a puzzle that is still closed goes on, so confirming one that is open neither asks again
  // nor calls opened.
  if (!puzzle || puzzle->isOpened != 0) return;
  run_.taps->ask(grid);
  OpenElementsByGridNO(kPuzzleKey, 1);
  if (auto* object = run_.terrain->top<TerrainElement>(grid)) object->removeWarningNow();
  opened();
}

void RoomRules::endEncounter(const EncounterResult& reply) {
  if (auto* guest = run_.terrain->top<TerrainElement>(reply.gridNO)) guest->CloseDlg();
  run_.events->RemoveTheGrids({reply.gridNO});
}

void RoomRules::lastMonsterDied() {
  if (kind_.barring == Barring::AtOnce) run_.doors->unlock();
  // The doors of a late room were barred with this same delay, so they open with it too.
  if (kind_.barring == Barring::Late) after(Doors::kLateDelay, [this] { run_.doors->unlock(); });
}

void RoomRules::AddPefectGateBox(const RoomCleared& reward) {
  run_.awards->AddFinishedBoxEffect2();
  layReward(reward);
}

void RoomRules::ResetLockStatus() {
  auto* lock = run_.terrain->top<TerrainElement>(kind_.lockGrid);
  if (!lock) return;
  lock->resetLock();
  lock->addLockWarning();
}

void RoomRules::invite(bool stillOpen) {
  if (stillOpen) ResetLockStatus();
  run_.signals->AddTipEffect(stillOpen ? RoomHint::ReadNotice : RoomHint::Leave);
}

void RoomRules::layReward(const RoomCleared& reward) {
  TerrainCell* cell = run_.terrain->cell(reward.boxGrid);
  // A box ID of 0 means that there is no reward to lay.
  if (cell && reward.rewardBoxID != 0) cell->addElement(reward.rewardBoxID);
}

void RoomRules::removeObject(int grid) {
  if (auto* object = run_.terrain->top<TerrainElement>(grid)) object->leave();
}

}  // namespace app
