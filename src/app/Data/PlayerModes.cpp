/*
 * Stores the server's records of the side modes: `CurrentMap` replaces all four, the later record
 * pushes one each, and the tower's `update` mark goes up with a changed record and down when the
 * next run is entered.
 */
#include "app/Data/PlayerModes.h"

#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Run.h"

namespace app {

void PlayerModes::apply(const CurrentMap& reply) {
  tiaozhanGateInfo = reply.tiaozhanGateInfo;
  shendianGateInfo = reply.shendianGateInfo;
  pataGateInfo = reply.pataGateInfo;
  vahallaGateInfo = reply.vahallaGateInfo;
}

/// The last run may have ended with a record.
void PlayerModes::apply(const EnterMapReply& reply) {
  // A refused entry leaves the mark as it is.
  if (reply.result == EnterNewMapResult::Success) pataGateInfo.update = false;
}

void PlayerModes::apply(const TrainRecordChanged& push) {
  tiaozhanGateInfo = push.tiaozhanGateInfo;
}

void PlayerModes::apply(const TempleRecordChanged& push) {
  shendianGateInfo = push.shendianGateInfo;
}

void PlayerModes::apply(const TowerRecordChanged& push) {
  pataGateInfo = push.pataGateInfo;
  // Set after the copy, which would otherwise overwrite it.
  pataGateInfo.update = true;
}

void PlayerModes::apply(const ArenaTriesChanged& push) {
  vahallaGateInfo = push.vahallaGateInfo;
}

void PlayerModes::apply(const ClaimRankRewardResult& reply) {
  if (reply.result == 0) vahallaGateInfo.curGate = 1;
}

}  // namespace app
