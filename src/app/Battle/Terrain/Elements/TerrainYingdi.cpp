/*
 * The puzzle state decides whether the fire is armed: 1 arms it, and any other value shows the
 * spent clip. A tap that `takeTap` accepts offers sleep, and accepting reports the fire's grid to
 * the room and waits for the answer.
 */
#include "app/Battle/Terrain/Elements/TerrainYingdi.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Dlgs/Events/TreeAndXixueDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Run.h"

namespace app {

constexpr int kSleepSound = 148;

void TerrainYingdi::addCurEffect() {
  addLook();
  resetLock();
  if (!armed_) addOpenEffect();
}

void TerrainYingdi::resetLock() {
  armed_ = puzzleState().isOpened == 1;
}

void TerrainYingdi::custom() {
  TerrainElement::custom();
  if (!takeTap()) return;
  const auto sleep = [this] {
    // Stopping comes first, as it would otherwise cut off the sleep sound too.
    soundhelper.stopAll();
    soundhelper.simplePlayEffect(kSleepSound);
    run_.room->SetElementResult(grid());
    awaitAnswer();
  };
  offer({.panel = EventPanel::Campfire, .giveTextID = conf().linkIds.nth(1), .onGive = sleep});
}

void TerrainYingdi::ClearTile() {
  run_.pace->ResumeMusic();
  destroyTitle();
}

}  // namespace app
