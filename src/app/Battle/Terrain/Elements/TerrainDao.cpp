/*
 * Lets the player pick a monster first; cast then ends the picking before it triggers the blade on
 * that target.
 */
#include "app/Battle/Terrain/Elements/TerrainDao.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/PveAdvBattleUI.h"

namespace app {

void TerrainDao::confirm() {
  const auto cast = [this](int target) {
    run_.targeting->esc_endCurOperate();
    trigger(target);
  };
  run_.targeting->addCurOperateTerrain({*this, cast}, ObjectTargets::Monsters);
}

}  // namespace app
