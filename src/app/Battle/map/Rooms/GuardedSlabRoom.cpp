/*
 * Runs the slab game in a room with monsters. `enter` rebuilds its state from the puzzle entry and
 * the team, and `ResetRoomResult` lifts the slab lock when no battle monster is left.
 */
#include "app/Battle/map/Rooms/GuardedSlabRoom.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/Doors.h"
#include "app/Network/messages/Run.h"

namespace app {

void GuardedSlabRoom::enter() {
  const ElementState& game = puzzleState();
  if (game.isOpened == 0) return closeGame();
  if (!run_.team->IsEmpty()) showTries();
  // Two stored values or a battle monster keep the game closed for now, though the tries are
  // already on show.
  if (game.elemParams.size() == 2 || !run_.team->IsEmptyBattleMonster()) return closeGame();
  showFirstOfPair();
}

bool GuardedSlabRoom::takesTap(int grid) {
  return run_.team->getMonsterByIndex(grid) && !run_.terrain->top(grid)->visible();
}

bool GuardedSlabRoom::IsTouchedElement(int grid) {
  const ElementState* game = GetElementsByGridNO(kPuzzleKey);
  // False only for an ordinary cell while the entry exists with `isOpened` at 0.
  return grid == kCentreGrid || run_.terrain->top<TerrainExitRecord>(grid) || !game || game->isOpened != 0;
}

void GuardedSlabRoom::lastMonsterDied() {
  // Only the number waits for the delay. The base class handles the death at once.
  after(Doors::kLateDelay, [this] { run_.signals->RemovenTishiTxtNum(); });
  SlabRoom::lastMonsterDied();
}

void GuardedSlabRoom::ResetRoomResult() {
  if (run_.team->IsEmptyBattleMonster()) LockSpShiBan(false);
}

}  // namespace app
