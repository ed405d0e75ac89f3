#include "app/Data/PlayerData.h"

#include <algorithm>

#include "app/Common/Config/MapTables.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/UserDefault.h"
#include "platform/animation/Skeletons.h"

namespace app {

PlayerData playerdata;

namespace {

/// The layer that a new record was made on. Once the record names a later gate, that was the run's last.
int recordedFloor(const PataGateInfo& tower, const MapRow& gate) {
  const int floor = tower.curGate > gate.ID ? gate.cengshu : tower.gateRecode;
  return gate.cengIDs.nth(std::min(floor, gate.cengIDs.size()));
}

}  // namespace

void PlayerData::apply(const CurrentMap& reply) {
  PlayerRun::apply(reply);
  PlayerModes::apply(reply);
}

void PlayerData::apply(const EnterMapReply& reply) {
  PlayerRun::apply(reply);
  PlayerModes::apply(reply);
}

/// The hero stands between two rooms.
void PlayerData::apply(const LeaveRoomResult& reply) {
  PveMapInfo& run = pveMapInfo;
  const MapKind kind = GetMapType();
  run.curPos = reply.curPos;
  run.passedFloor = 0;
  if (kind == MapKind::Tower) return climbTower(reply.curLayerIndex);
  const bool inFurthestGate = !isTrainingRun() && run.mapID != STUDY_GATE_ID && run.mapID >= run.toMapID;
  if (!inFurthestGate) return;
  run.curLayer = reply.curLayerIndex + 1;
  // The side modes have higher ids than any gate, but no path on the chapter map.
  if (kind == MapKind::Chapter && userdefault.getCurLayer() < reply.curLayerIndex)
    userdefault.saveCurLayer(reply.curLayerIndex);
}

void PlayerData::climbTower(int curLayerIndex) {
  PveMapInfo& run = pveMapInfo;
  run.curLayer = curLayerIndex + 1;
  if (pataGateInfo.update) {
    pataGateInfo.update = false;
    run.passedFloor = recordedFloor(pataGateInfo, *currentGate());
    run.mapID = pataGateInfo.curGate;
  } else if (curLayerIndex == 0) {
    ++run.mapID;  // below the record nothing else announces the next gate
  }
}

void PlayerData::preCreateSpouses() {
  for (const int gende : {1, 2}) getModelByGende(gende);
}

std::shared_ptr<const SkeletonData> PlayerData::getModelByGende(int gende) {
  return gende == 1 ? skeletons.figure("animations/hero/nan/nan.json", "animations/hero/nan/nan.atlas")
                    : skeletons.figure("animations/hero/nv/nv.json", "animations/hero/nv/nv.atlas");
}

}  // namespace app
