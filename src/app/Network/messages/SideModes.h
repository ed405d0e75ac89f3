#pragma once
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Message.h"

// Training camp, daily challenge, trial temple, tower and the tries in the arena.
namespace app {

/// One map of the training camp.
struct TrainGateEntry {
  int atrrID = 0;     ///< 1: cleared
  int xilianPer = 0;  ///< 0: the chest is still there
};

/// Training camp and daily challenge.
struct TiaozhanGateInfo {
  std::vector<TrainGateEntry> trianGateInfos;  ///< in the order of the training maps
  std::vector<int> tiaozhanbuffs;
};

/// Trial temple.
struct ShendianGateInfo {
  int gateRecode = 0;                                         ///< tries left
  std::vector<std::shared_ptr<SkillCardInfo>> shendianSkill;  ///< nine places, `skillID` 0: empty
};

/// Tower.
struct PataGateInfo {
  int curGate = 0;
  int gateRecode = 0;              ///< floors cleared
  std::vector<int> capterRewards;  ///< checkpoints, by floor
  Local<bool> update;              ///< a new record has arrived since the last door
};

/// Arena.
struct VahallaGateInfo {
  int curGate = 0;     ///< 1: the reward of the rank is claimed
  int gateRecode = 0;  ///< free challenges left
};

struct TrainRecordChanged {
  static constexpr int id = 979;
  TiaozhanGateInfo tiaozhanGateInfo;
};

struct TempleRecordChanged {
  static constexpr int id = 982;
  ShendianGateInfo shendianGateInfo;
};

struct TowerRecordChanged {
  static constexpr int id = 983;
  PataGateInfo pataGateInfo;
};

struct ArenaTriesChanged {
  static constexpr int id = 984;
  VahallaGateInfo vahallaGateInfo;
};

/// Where a chest stands, as `ClaimChest::form` says it.
inline constexpr int kGateChest = 1;
inline constexpr int kLessonChest = 2;

/// Opens a chest of a chapter or of the training camp.
struct ClaimChest {
  static constexpr int id = 1219;
  using Reply = struct ClaimChestResult;
  int form = 0;   ///< `kGateChest` or `kLessonChest`
  int place = 0;  ///< chapter: map of the gate, training camp: row number
  int index = 0;  ///< chapter: place of the gate in it, training camp: map
};

/// Does not tell which form it answers.
struct ClaimChestResult {
  static constexpr int id = 1220;
  int result = kAbsent;  ///< 0: claimed
  int capterIndex = 0;
  int64_t baoshiNum = 0;  ///< gems
};

/// The client adds a gate's gems itself, so a repeated reply must not pass for that of a later tap.
inline bool isAnsweredBy(const ClaimChest& claim, const ClaimChestResult& reply) {
  return claim.form != kGateChest || reply.result != 0 || reply.capterIndex == claim.index;
}

}  // namespace app
