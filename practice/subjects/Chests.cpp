/*
 * Opens two kinds of chest, each once, and answers every claim with a result. A gate's chest is an
 * entry in `capterRewards`, 0 while it waits and 1 once opened. A lesson's chest is part of its
 * record: `atrrID` is nonzero once the lesson is passed, and `xilianPer` is nonzero once the chest
 * is opened. The orders put chests back for another try.
 */
#include <algorithm>

#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"

// The chests that a gate and a lesson leave when they are cleared for the first time.
namespace practice {

namespace {

constexpr int kGateGems = 20;
constexpr int kLessonGems = 50;

void openGateChest(Player& player, int mapID, int place) {
  CurrentMap& map = player.account->map;
  // `contains` is asked first, so a claim for a gate without a chest does not touch the map's
  // entries.
  if (!map.capterRewards.contains(mapID) || map.capterRewards[mapID] != 0)
    return player.tell(ClaimChestResult{kRefused});
  map.capterRewards[mapID] = 1;
  // The client adds these gems by itself, so no push may.
  player.account->role.basicInfo.yb += kGateGems;
  player.tell(MazeProgress{map.toMapID, map.capterRewards});
  player.tell(ClaimChestResult{0, place, kGateGems});
}

void openLessonChest(Player& player, int row) {
  TiaozhanGateInfo& camp = player.account->map.tiaozhanGateInfo;
  // Rows count from 1, so row 1 is entry 0.
  if (row < 1 || row > std::ssize(camp.trianGateInfos)) return player.tell(ClaimChestResult{kRefused});
  TrainGateEntry& lesson = camp.trianGateInfos[row - 1];
  if (lesson.atrrID == 0 || lesson.xilianPer != 0) return player.tell(ClaimChestResult{kRefused});
  lesson.xilianPer = 1;
  // Unlike the gate's gems, these go through `grant`.
  grant(player, {gems(kLessonGems)});
  player.tell(TrainRecordChanged{camp});
  player.tell(ClaimChestResult{0, row, kLessonGems});
}

// For a gate, `place` is the map and `index` is merely handed back in the result; for a lesson,
// `place` is the row.
void onClaimChest(Player& player, const ClaimChest& request) {
  if (request.form == kLessonChest) return openLessonChest(player, request.place);
  openGateChest(player, request.place, request.index);
}

std::string leaveChest(Player& player, Words& words) {
  CurrentMap& map = player.account->map;
  // The inner `max` keeps the upper bound from falling below the lower, which `std::clamp` does
  // not allow: with `toMapID` 0 the gate is 1.
  const int gate = std::clamp(number(words, 1), 1, std::max(1, map.toMapID));
  map.capterRewards[gate] = 0;
  player.tell(MazeProgress{map.toMapID, map.capterRewards});
  return "a chest stands on gate " + std::to_string(gate);
}

std::string passLesson(Player& player, Words& words) {
  TiaozhanGateInfo& camp = player.account->map.tiaozhanGateInfo;
  const int row = number(words, 1);
  if (row < 1 || row > std::ssize(camp.trianGateInfos)) return "that lesson is not open";
  // Replaces the whole entry, so the mark of an opened chest goes as well.
  camp.trianGateInfos[row - 1] = {.atrrID = 1};
  player.tell(TrainRecordChanged{camp});
  return "lesson " + std::to_string(row) + " is passed";
}

const Registration subject({
    .name = "chests",
    .answers = {answer(onClaimChest)},
    .orders = {{"chest 3", "a chest waits on a gate that is reached", toPlayer(leaveChest)},
               {"lesson 3", "an open lesson is passed, and its chest waits", toPlayer(passLesson)}},
});

}  // namespace

}  // namespace practice
