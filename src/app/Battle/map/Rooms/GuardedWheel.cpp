/*
 * Runs a wheel whose plays are counted in the puzzle's `nCount`, which bars the doors while it is
 * above 0. `spin` pays a play and shows the prize, and `UpdatePlayNum` then arms the next play or
 * ends the game. If the prize releases monsters, that step waits for `lastMonsterDied`.
 */
#include "app/Battle/map/Rooms/GuardedWheel.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/Doors.h"
#include "app/Battle/map/EventResults.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr double kRewardDelay = 0.2;

bool releasesMonsters(MazeElementType prize) {
  using enum MazeElementType;
  return prize != EXTRA_SPIN && prize != LOST_SPIN && prize != BLANK_SPIN;
}

}  // namespace

void GuardedWheel::ResetLockStatus() {
  if (run_.team->IsEmpty()) return PrizeWheel::ResetLockStatus();
  // While monsters live, the element on the lock's cell is retired instead of armed.
  if (auto* wheel = run_.terrain->top<TerrainElement>(kind().lockGrid)) wheel->retire();
}

bool GuardedWheel::barsDoors() const {
  return puzzleState().nCount > 0;
}

void GuardedWheel::AddPefectGateBox(const RoomCleared& reward) {
  after(kRewardDelay, [this, reward] { layReward(reward); });
}

Task GuardedWheel::spin(SpinWheelResult draw) {
  // The play is paid before the wheel turns. From 3 plays a common prize leaves 2, an extra spin 3
  // and a lost spin 1.
  AddElementsByGridNO(kPuzzleKey, -1);
  const auto* prize = isOnRing(draw.index) ? run_.terrain->top<TerrainElement>(draw.index) : nullptr;
  // An index off the ring, or a cell without an element, counts as a blank.
  const auto kind = prize ? prize->kind() : MazeElementType::BLANK_SPIN;
  // The server has placed a prize's monsters already: no card may hit them before they show.
  const Subscription hold = releasesMonsters(kind) ? run_.input->hold(Input::Wait) : Subscription();
  co_await MoveXuanZhuanEffect(0, draw.again > 0 ? draw.againIndex : draw.index);
  RemoveXuanZhuanEffect();
  // `hold` is set only for prizes that release monsters, and it lasts until they are out. The
  // plays are not updated here, as `lastMonsterDied` does that after the fight.
  if (hold) co_return run_.events->releaseMonsters();

  if (kind == MazeElementType::EXTRA_SPIN) AddElementsByGridNO(kPuzzleKey, 1);
  // The count stops at 0: a lost spin on the last play has nothing more to take.
  if (kind == MazeElementType::LOST_SPIN && puzzleState().nCount > 0) AddElementsByGridNO(kPuzzleKey, -1);
  if (kind != MazeElementType::BLANK_SPIN) co_await run_.awards->addDecLunpanAward(AwardType(kind));
  UpdatePlayNum();
}

void GuardedWheel::UpdatePlayNum() {
  if (puzzleState().nCount > 0) {
    run_.signals->AddTishiTxtNum(puzzleState().nCount);
    return ResetLockStatus();
  }
  // Both a spin and the last monster's death can lead here with no plays left, but the game must
  // end only once.
  if (std::exchange(over_, true)) return;
  RemoveXuanZhuanItem(kNoGrid);
  run_.sweep->checkPefectPassgate();
  run_.signals->RemovenTishiTxtNum();
  run_.doors->unlock();
}

}  // namespace app
