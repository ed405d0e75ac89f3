/*
 * Pays out rewards for task points in two ways. Chests depend on the points of the day and are
 * reset with it; the track has its own score and claims, which a new day leaves alone. In both,
 * the claim is recorded only after give has succeeded, so a player without room loses nothing.
 */
#include "practice/TaskPoints.h"

#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Lists.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"

// What task points open: the five chests of the day, and the levels of the trial track.
namespace practice {

namespace {

constexpr int kChests = 5;

void complete(Account& account, const Config&) {
  account.tasks.getAwardFlags.resize(kChests);
}

void onDayPassed(Player& player, const DayPassed&) {
  // weekGrade holds the points that the chests are measured against, and starts from 0 each day.
  player.account->tasks.weekGrade = 0;
  player.account->tasks.getAwardFlags.assign(kChests, 0);
  tellTaskPoints(player);
}

void onOpenChest(Player& player, const OpenPointsChest& request) {
  TaskRecord& tasks = player.account->tasks;
  for (int chest = 1; chest <= kChests; ++chest) {
    const auto row = player.sheets().find<GradeRow>(chest);
    // The request names the points of a chest, not its number, so the rows are searched for the
    // one whose ID matches.
    if (!row || row->ID != request.points) continue;
    // Leaves the loop for the refusal at the end: too few points, or a chest already opened.
    if (tasks.weekGrade < row->ID || entry(tasks.getAwardFlags, chest) != 0) break;
    const Prizes prizes = Prizes().item({row->boxid, 1});
    if (!give(player, prizes)) return player.tell(OpenPointsChestResult{ClaimOutcome::NoRoom});
    setEntry(tasks.getAwardFlags, chest, 1);
    tellTaskPoints(player);
    return player.tell(OpenPointsChestResult{ClaimOutcome::Claimed, prizes.list()});
  }
  player.tell(OpenPointsChestResult{ClaimOutcome::Refused});
}

/// One level gives its next reward; level 0 gives all that is due.
void onClaimTrack(Player& player, const ClaimTrialTrack& request) {
  Account& account = *player.account;
  const bool everything = request.level == 0;
  const bool privileged = account.hasPrivilege(PrivilegeId::TrialTrack);
  // A copy, because the loop counts claims before it is known whether the prizes fit. It is
  // written back only after give.
  TrackInfo track = account.tasks.lilianInfo;
  Prizes prizes;
  for (const GradeTqRow& row : player.sheets().rows<GradeTqRow>()) {
    if (row.jifen > track.gradeRecode || (!everything && row.level != request.level)) continue;
    // claims counts the rewards taken on a level: the first is open to everybody, the second needs
    // the privilege. Someone who took the first and gains the privilege later stands at 1 and gets
    // just the second.
    for (int& claims = track.capterRewards[row.level]; claims < (privileged ? 2 : 1);) {
      // The comparison sees the count before it is raised, so it is false for the first reward and
      // true for the second.
      prizes.ofLevel(row, claims++ == 1);
      if (!everything) break;
    }
  }
  if (prizes.list().empty()) return player.tell(ClaimTrialTrackResult{ClaimOutcome::Refused, request.level});
  if (!give(player, prizes)) return player.tell(ClaimTrialTrackResult{ClaimOutcome::NoRoom, request.level});
  account.tasks.lilianInfo = track;
  tellTaskPoints(player);
  player.tell(ClaimTrialTrackResult{ClaimOutcome::Claimed, request.level, prizes.list()});
}

std::string earnPoints(Player& player, Words& words) {
  addTaskPoints(player, number(words, 20));
  return "the player has " + std::to_string(player.account->tasks.weekGrade) + " task points";
}

const Registration subject({
    .name = "task points",
    .complete = complete,
    .answers = {answer(onOpenChest), answer(onClaimTrack)},
    .hears = {hear(onDayPassed)},
    .orders = {{"points 20", "the player earns task points", toPlayer(earnPoints)}},
});

}  // namespace

}  // namespace practice
