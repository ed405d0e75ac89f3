#include "app/Battle/Shared/RunParts.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Common/Config/MapTables.h"

namespace app {
namespace {

constexpr int kBossRoomClass = 3;  ///< `leixing`

}  // namespace

RunParts::RunParts(int mapID) : mapID(mapID), conf(std::make_shared<MazeMapRow>()) {}

RoomDetailType RunParts::roomKind() const {
  return RoomDetailType(int(conf->leixing1));
}

bool RunParts::isBossRoom() const {
  return conf->leixing == kBossRoomClass;
}

int RunParts::covertCellPosBoss(int grid) const {
  return isBossRoom() && isInBossBlock(grid) ? kCentreGrid : grid;
}

}  // namespace app
