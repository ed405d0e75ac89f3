/*
 * Checks how play moves tasks and achievements on, and when their rewards can be claimed. Progress
 * is mostly driven by publishing events straight to the player, without playing a run, and then
 * read from the account's counters. Claims go through the server as requests and are judged by
 * their reply.
 */
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Network/messages/Login.h"
#include "practice/Deeds.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/run/rules/Route.h"
#include "tests/practice/ServerTest.h"

namespace {

using namespace app;
using namespace practice;

class TaskRulesTest : public ServerTest {
 protected:
  // The player is a member and so exists before this body runs; the login comes ahead of all that
  // a test does.
  TaskRulesTest() { player.send(EnterGame{}); }

  int task(int id) { return player.account().tasks.tasklist[id].targeteCurNum; }
  int achievement(int id) { return player.account().achievements.achievementMap[id].curNum; }

  template <class Reply, class Request>
  auto resultOf(const Request& request) {
    player.send(request);
    return player.got<Reply>().result;
  }

  BarePlayer player{server, "linhai"};
};

TEST_F(TaskRulesTest, PlayMovesTasksAndAchievementsOn) {
  given({"nextday", "run 9 1"});
  player.player.publish(MonsterKilled{101});
  EXPECT_EQ(task(3003), 1);
  EXPECT_EQ(task(1012), 1);
  EXPECT_EQ(task(1019), 0) << "another boss";
  EXPECT_EQ(task(4001), 0) << "not the daily challenge";
  EXPECT_EQ(achievement(2), 188);

  player.run().mode = RunMode::Daily;
  // The longest streak counts: true, true, false, true gives 2, neither the 3 hits in all nor the
  // 1 at the end.
  for (const bool onWeakness : {true, true, false, true}) player.player.publish(BlowLanded{onWeakness});
  EXPECT_EQ(task(4004), 2);

  // The achievement grows by the 70 gold alone; the gem paid with it does not count.
  ASSERT_TRUE(pay(player.player, {gold(70), gems(1)}));
  EXPECT_EQ(achievement(13), 70);
}

/// Fails for a row without a goal, and for a target above the last gate or the top of the tower.
TEST_F(TaskRulesTest, EveryTaskAndTierLiesWithinTheGame) {
  // Large enough to pass a goal that can be reached by repetition.
  constexpr int kOften = 10'000'000;
  const auto tell = [this](const auto& event) { player.player.publish(event); };
  player.run().mode = RunMode::Daily;
  for (const MapRow& gate : server.sheets.rows<MapRow>()) {
    const RunMode mode = run::modeOf(gate);
    tell(RunStarted{gate.ID, int(mode)});
    tell(GateCleared{gate.ID, int(mode)});
    if (mode == RunMode::Tower) tell(FloorClimbed{gate.cengshu1 + gate.cengshu});
  }
  for (const int boss : {101, 102, 103, 104}) tell(MonsterKilled{boss});
  for (const RunMode mode : {RunMode::Training, RunMode::Daily}) tell(Deed{Deed::WinRun, kOften, int(mode)});
  // These two kinds are targets, not counts. A huge number would meet even a gate or floor that
  // does not exist, so they move through the real gates above.
  for (int kind = 0; kind <= Deed::WeaknessStreak; ++kind)
    if (kind != Deed::FurthestGate && kind != Deed::TowerFloor) tell(Deed{Deed::Kind(kind), kOften});

  int pointsOfADay = 0;
  for (const TaskRow& row : server.sheets.rows<TaskRow>()) {
    EXPECT_GE(task(row.taskID), int(row.shuliang)) << row.introduce;
    pointsOfADay += row.jifen;
  }
  // A day's tasks together must yield enough points for the chest of row 5.
  EXPECT_GE(pointsOfADay, int(server.sheets.find<GradeRow>(5)->ID));
  for (const AchievementRow& row : server.sheets.rows<AchievementRow>())
    EXPECT_GE(achievement(row.ID), row.maxNums.nth(5)) << row.name;
}

TEST_F(TaskRulesTest, ADayRenewsDailyTasksAndChestsOnly) {
  ASSERT_EQ(resultOf<ClaimTaskResult>(ClaimTask{3001}), ClaimOutcome::Claimed);
  given({"nextday"});
  const TaskRecord& tasks = player.account().tasks;
  EXPECT_EQ(tasks.weekGrade, 0);
  EXPECT_EQ(tasks.getAwardFlags, std::vector(5, 0));
  // This and the 13 of task 1009 must outlast the day, while the daily task below falls to 0.
  EXPECT_EQ(tasks.lilianInfo.gradeRecode, 265);
  EXPECT_EQ(task(3003), 0);
  EXPECT_EQ(task(1009), 13);
  EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{3001}), ClaimOutcome::Claimed);
}

TEST_F(TaskRulesTest, WhatIsNotDueOrFindsNoRoomIsRefused) {
  for (const int id : {3002, 3004, 77})
    EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{id}), ClaimOutcome::Refused) << id;
  for (const int points : {20, 60, 2})
    EXPECT_EQ(resultOf<OpenPointsChestResult>(OpenPointsChest{points}), ClaimOutcome::Refused);
  for (const int level : {1, 5, 99, -1})
    EXPECT_EQ(resultOf<ClaimTrialTrackResult>(ClaimTrialTrack{level}), ClaimOutcome::Refused);
  for (const int id : {1, 3, 77})
    EXPECT_EQ(resultOf<ClaimAchievementResult>(ClaimAchievement{id}), ClaimOutcome::Refused);
  for (const int day : {3, 5, 8})
    EXPECT_EQ(resultOf<ClaimSignInDayResult>(ClaimSignInDay{day}), ClaimOutcome::Refused);
  for (const uint32_t id : {3, 77}) EXPECT_EQ(resultOf<ClaimMailResult>(ClaimMail{id}), GiftOutcome::Refused);

  // Makes the task due, so the full warehouse is what stands in the way. The award must stay
  // unmarked, or it would be lost without having been given.
  given({"task 1012 1"});
  player.account().warehouse.bagSize = 1;
  EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{1012}), ClaimOutcome::NoRoom);
  EXPECT_EQ(player.account().tasks.tasklist[1012].isGotAward, 0);
}

TEST_F(TaskRulesTest, ANewFamilyCanClaimADailyTaskAtOnce) {
  BarePlayer newcomer(server, "xinren");
  newcomer.send(EnterGame{});
  newcomer.send(ClaimTask{3001});
  EXPECT_EQ(newcomer.got<ClaimTaskResult>().result, ClaimOutcome::Claimed);
}

}  // namespace
