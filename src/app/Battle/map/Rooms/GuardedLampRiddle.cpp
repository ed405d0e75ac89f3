/*
 * Adds doors and monsters to the lamp riddle: the doors stay barred until one game has been
 * started, and a win or the death of the last monster unlocks them.
 */
#include "app/Battle/map/Rooms/GuardedLampRiddle.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/Doors.h"
#include "app/Battle/map/EventResults.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Run.h"

namespace app {

void GuardedLampRiddle::enter() {
  if (puzzleState().isOpened == 0) ResetLockStatus();
}

bool GuardedLampRiddle::barsDoors() const {
  return puzzleState().nCount < 1;
}

void GuardedLampRiddle::lastMonsterDied() {
  // Monsters that die before the first game only arm the lock again.
  if (barsDoors()) return ResetLockStatus();
  // The ending below runs once.
  if (std::exchange(over_, true)) return;
  run_.doors->unlock();
  run_.signals->RemovenTishiTxtNum();
  RemoveAllLampBulb();
}

/// The server has placed them already, where the next card may meet them.
void GuardedLampRiddle::pressedWrong() {
  run_.events->releaseMonsters();
}

void GuardedLampRiddle::timeRanOut() {
  // A press on no lamp reports the timeout, and the lock is not armed here.
  client.sendMsg(PressLamp{kNoGrid});
}

void GuardedLampRiddle::solved() {
  run_.doors->unlock();
}

}  // namespace app
