#include "app/Battle/Terrain/Elements/TerrainLuanpanAwards.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Network/messages/Run.h"

namespace app {

void TerrainLuanpanAwards::addCurEffect() {
  armed_ = puzzleState().isOpened != 1;
  addLook();
}

void TerrainLuanpanAwards::custom() {
  if (takeTap()) TerrainElement::custom();
}

}  // namespace app
