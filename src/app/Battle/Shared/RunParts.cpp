/*
 * Reads the standing room's kind and class from its row; the constructor's empty row lets these
 * reads work before a room stands.
 */
#include "app/Battle/Shared/RunParts.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Common/Config/MapTables.h"

namespace app {

RunParts::RunParts(int mapID) : mapID(mapID), conf(std::make_shared<MazeMapRow>()) {}

RoomDetailType RunParts::roomKind() const {
  return RoomDetailType(conf->leixing1);
}

RoomClass RunParts::roomClass() const {
  return RoomClass(conf->leixing);
}

int RunParts::covertCellPosBoss(int grid) const {
  return isBossRoom() && isInBossBlock(grid) ? kCentreGrid : grid;
}

}  // namespace app
