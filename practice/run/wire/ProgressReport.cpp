/*
 * Sends the state of the run and the account's lasting records. The values are read at the moment
 * of the call, so they must be stored before they are reported.
 */
#include "practice/run/wire/ProgressReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void ProgressReport::layer() {
  // The layer index is -1 in training, whatever layer the run holds.
  player_.tell(LayerEntered{
      .curRoomID = run_.roomOnlyID, .curLayerIndex = layerIndex(run_), .roomMapInfos = routeRecord(run_)});
}

void ProgressReport::statistics() {
  player_.tell(RunStatistics{run_.statistics});
}

void ProgressReport::counter(int key) {
  // Sends the counter's present total, not the step by which it rose.
  player_.tell(RunCounter{key, run_.statistics.advCountInfo.get(key)});
}

void ProgressReport::gates() {
  player_.tell(MazeProgress{account_.map.toMapID, account_.map.capterRewards});
}

void ProgressReport::grave() {
  const Grave& grave = account_.own<Grave>();
  player_.tell(TombstonePlace{grave.mapID, grave.layer});
}

void ProgressReport::trainingRecord() {
  player_.tell(TrainRecordChanged{account_.map.tiaozhanGateInfo});
}

void ProgressReport::templeRecord() {
  player_.tell(TempleRecordChanged{account_.map.shendianGateInfo});
}

void ProgressReport::towerRecord() {
  player_.tell(TowerRecordChanged{account_.map.pataGateInfo});
}

}  // namespace practice::run
