#include "app/Battle/map/Rooms/GuardedWheel.h"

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

}  // namespace

bool GuardedWheel::barsDoors() const {
  return puzzleState().nCount > 0;
}

void GuardedWheel::AddPefectGateBox(const RoomCleared& reward) {
  after(kRewardDelay, [this, reward] { layReward(reward); });
}

Task GuardedWheel::spin(SpinWheelResult draw) {
  AddElementsByGridNO(kPuzzleKey, -1);
  co_await MoveXuanZhuanEffect(0, draw.again > 0 ? draw.againIndex : draw.index);
  RemoveXuanZhuanEffect();

  const auto* prize = isOnRing(draw.index) ? run_.terrain->top<TerrainElement>(draw.index) : nullptr;
  switch (const auto kind = prize ? prize->kind() : MazeElementType::BLANK_SPIN) {
    case MazeElementType::EXTRA_SPIN:
      AddElementsByGridNO(kPuzzleKey, 1);
      co_await run_.awards->addDecLunpanAward(int(kind));
      break;
    case MazeElementType::LOST_SPIN:
      if (puzzleState().nCount > 0) AddElementsByGridNO(kPuzzleKey, -1);
      co_await run_.awards->addDecLunpanAward(int(kind));
      break;
    case MazeElementType::BLANK_SPIN:
      break;
    default:
      co_return run_.events->releaseMonsters();
  }
  UpdatePlayNum();
}

void GuardedWheel::UpdatePlayNum() {
  if (puzzleState().nCount > 0) {
    run_.signals->AddTishiTxtNum(puzzleState().nCount);
    return ResetLockStatus();
  }
  if (std::exchange(over_, true)) return;
  RemoveXuanZhuanItem(kNoGrid);
  run_.sweep->checkPefectPassgate();
  run_.signals->RemovenTishiTxtNum();
  run_.doors->unlock();
}

}  // namespace app
