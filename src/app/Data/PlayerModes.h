#pragma once
#include "app/Network/messages/SideModes.h"

namespace app {

struct ClaimRankRewardResult;
struct CurrentMap;
struct EnterMapReply;

/// How far the player has come beside the chapters: training, challenge, temple, tower, arena. A part of
/// `playerdata`.
class PlayerModes {
 public:
  TiaozhanGateInfo tiaozhanGateInfo;
  ShendianGateInfo shendianGateInfo;
  PataGateInfo pataGateInfo;
  VahallaGateInfo vahallaGateInfo;
  int BattlePVP = 0;  ///< 1: an arena fight has started, and the hub returns to the arena after it

  void apply(const CurrentMap& reply);
  void apply(const EnterMapReply& reply);
  void apply(const TrainRecordChanged& push);
  void apply(const TempleRecordChanged& push);
  void apply(const TowerRecordChanged& push);
  void apply(const ArenaTriesChanged& push);
  void apply(const ClaimRankRewardResult& reply);
};

}  // namespace app
