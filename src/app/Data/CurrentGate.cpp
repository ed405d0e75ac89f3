/*
 * Finds the map row of the current run by the mapID in the player's record, asking anew on each
 * call.
 */
#include "app/Data/CurrentGate.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"

namespace app {

Row<MapRow> currentGate() {
  return config.find<MapRow>(playerdata.pveMapInfo.mapID);
}

MapKind GetMapType() {
  const auto gate = currentGate();
  return gate ? MapKind(gate->leixing) : MapKind::None;
}

bool isTrainingRun() {
  return playerdata.pveMapInfo.curLayer == 0;
}

}  // namespace app
