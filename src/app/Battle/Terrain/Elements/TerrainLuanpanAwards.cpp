/*
 * Arms the prize when it appears; only an accepted tap reaches the base handling.
 */
#include "app/Battle/Terrain/Elements/TerrainLuanpanAwards.h"

namespace app {

void TerrainLuanpanAwards::addCurEffect() {
  armed_ = true;
  addLook();
}

void TerrainLuanpanAwards::custom() {
  if (takeTap()) TerrainElement::custom();
}

}  // namespace app
