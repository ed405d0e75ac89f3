/*
 * Whether the potion can be taken comes from the puzzle state: 1 arms it, and any other value
 * shows it spent from the start.
 */
#include "app/Battle/Terrain/Elements/TerrainYaoWater.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Network/messages/Run.h"

namespace app {

void TerrainYaoWater::addCurEffect() {
  addLook();
  resetLock();
  if (!armed_) addOpenEffect();
}

void TerrainYaoWater::resetLock() {
  armed_ = puzzleState().isOpened == 1;
}

void TerrainYaoWater::custom() {
  TerrainElement::custom();
  if (takeTap()) offerBigObject();
}

}  // namespace app
