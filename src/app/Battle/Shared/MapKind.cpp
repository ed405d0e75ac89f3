/*
 * Reads the run record to tell the kind of the current gate, found by its map id, and whether the
 * run is at layer 0.
 */
#include "app/Battle/Shared/MapKind.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"

namespace app {

MapKind GetMapType() {
  const auto gate = config.find<MapRow>(playerdata.pveMapInfo.mapID);
  return gate ? MapKind(int(gate->leixing)) : MapKind::None;
}

bool isTrainingRun() {
  return playerdata.pveMapInfo.curLayer == 0;
}

}  // namespace app
