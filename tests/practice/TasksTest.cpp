#include "app/Network/messages/Login.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "tests/practice/ServerTest.h"

namespace {

using namespace app;
using namespace practice;

class TaskRulesTest : public ServerTest {
 protected:
  TaskRulesTest() { player.send(EnterGame{}); }

  int task(int id) { return player.account().tasks.tasklist[id].targeteCurNum; }
  int achievement(int id) { return player.account().achievements.achievementMap[id].curNum; }

  template <class Reply, class Request>
  int resultOf(const Request& request) {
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

  player.run().mode = run::Mode::Daily;
  for (const bool onWeakness : {true, true, false, true}) player.player.publish(BlowLanded{onWeakness});
  EXPECT_EQ(task(4004), 2);

  ASSERT_TRUE(pay(player.player, {gold(70), gems(1)}));
  EXPECT_EQ(achievement(13), 70);
}

TEST_F(TaskRulesTest, ADayRenewsDailyTasksAndChestsOnly) {
  ASSERT_EQ(resultOf<ClaimTaskResult>(ClaimTask{3001}), 0);
  given({"nextday"});
  const TaskRecord& tasks = player.account().tasks;
  EXPECT_EQ(tasks.weekGrade, 0);
  EXPECT_EQ(tasks.getAwardFlags, std::vector(5, 0));
  EXPECT_EQ(tasks.lilianInfo.gradeRecode, 265);
  EXPECT_EQ(task(3003), 0);
  EXPECT_EQ(task(1009), 13);
  EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{3001}), 0);
}

TEST_F(TaskRulesTest, WhatIsNotDueOrFindsNoRoomIsRefused) {
  for (const int id : {3002, 3004, 77}) EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{id}), 1) << id;
  for (const int points : {20, 60, 2}) EXPECT_EQ(resultOf<OpenPointsChestResult>(OpenPointsChest{points}), 1);
  for (const int level : {1, 5, 99, -1})
    EXPECT_EQ(resultOf<ClaimTrialTrackResult>(ClaimTrialTrack{level}), 1);
  for (const int id : {1, 3, 77}) EXPECT_EQ(resultOf<ClaimAchievementResult>(ClaimAchievement{id}), 1);
  for (const int day : {3, 5, 8}) EXPECT_EQ(resultOf<ClaimSignInDayResult>(ClaimSignInDay{day}), 1);
  for (const uint32_t id : {3, 77}) EXPECT_EQ(resultOf<ClaimMailResult>(ClaimMail{id}), 1);

  given({"task 1012 1"});
  player.account().warehouse.bagSize = 1;
  EXPECT_EQ(resultOf<ClaimTaskResult>(ClaimTask{1012}), 3);
  EXPECT_EQ(player.account().tasks.tasklist[1012].isGotAward, 0);
}

TEST_F(TaskRulesTest, ANewFamilyCanClaimADailyTaskAtOnce) {
  BarePlayer newcomer(server, "xinren");
  newcomer.send(EnterGame{});
  newcomer.send(ClaimTask{3001});
  EXPECT_EQ(newcomer.got<ClaimTaskResult>().result, 0);
}

}  // namespace
