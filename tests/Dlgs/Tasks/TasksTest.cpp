/*
 * Covers the task dialog with its tabs, points and chests, and the trial track with its levels.
 * Most tests follow a claim from the tap through the request and the reply to the display, where
 * points first fly and then count up. The display may therefore lag behind playerdata.weekGrade,
 * and the waits are chosen to look at it before, during and after the count. Tests without the
 * practice server change the records themselves, since a reply alone does not.
 */
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/GonglueDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Tasks/Progress.h"
#include "app/Dlgs/Tasks/TaskDlg.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

class TasksTest : public HubTest {
 protected:
  static void setPoints(int points) { playerdata.weekGrade = points; }
};

// The result is clamped to 0 to 100: 7 of 5 gives 100 and -1 of 5 gives 0. A target of 0 counts as
// reached and must not be divided by.
TEST(ProgressTest, ABarStaysInItsBoundsAndATargetOfZeroIsReached) {
  EXPECT_EQ(percentOf(2, 5), 40);
  EXPECT_EQ(percentOf(7, 5), 100);
  EXPECT_EQ(percentOf(-1, 5), 0);
  EXPECT_EQ(percentOf(0, 0), 100);
}

TEST_F(TasksTest, RowsStandByWhatThePlayerCanDo) {
  // Each record holds the id, the progress and whether it is claimed. Rows are sorted by what can
  // be done: 3003 is complete and comes first, 3002 stands at 2 of 3, and the claimed 3004 comes
  // last. The unknown id 9 gets no row.
  playerdata.taskInfos = {{3004, {3004, 0, 1}}, {3002, {3002, 2, 0}}, {3003, {3003, 27, 0}}, {9, {9, 1, 0}}};
  open(HubPlace::Tasks);
  EXPECT_EQ(textOf("neirong/1/wancheng2"), "完成");
  EXPECT_TRUE(sees("neirong/1/lingqu"));
  EXPECT_EQ(textOf("neirong/2/wancheng2"), "2/3");
  EXPECT_TRUE(sees("neirong/2/qianwang"));
  EXPECT_TRUE(sees("neirong/3/lingqu2"));
  EXPECT_FALSE(sees("neirong/3/tiao"));
  EXPECT_TRUE(sees("tishi_1"));
  EXPECT_FALSE(sees("tishi_2"));
  // The player starts with 45 points and the next chest opens at 60.
  EXPECT_EQ(textOf("shuoming3"), "还剩15积分可领取下一个宝箱");
}

TEST_F(TasksTest, PointsFlyThenCountUpAndOpenAChest) {
  usePracticeServer();
  order("points 10");
  open(HubPlace::Tasks);
  tap("neirong/2/lingqu");
  EXPECT_EQ(lastSent<ClaimTask>().taskid, 3003);
  wait(0.4);
  // The 45 points at the start and the 10 ordered; the 15 of the task are still flying and bring
  // it to 70 later.
  EXPECT_EQ(textOf("shuzhi"), "55");
  tapAnyway("neirong/2/lingqu");
  EXPECT_THAT(sent<ClaimTask>(), SizeIs(1)) << "the row is claimed, though its points still fly";
  wait(0.3);
  EXPECT_GT(std::stoi(textOf("shuzhi")), 55);
  EXPECT_TRUE(sees("baoxiang3_1"));
  wait(0.3);
  EXPECT_EQ(textOf("shuzhi"), "70");

  for (const auto* chest : {"baoxiang1", "baoxiang4", "baoxiang3"}) tap(chest);
  dismiss();
  // Only the third chest can be opened: the taps on the first and the fourth send nothing.
  ASSERT_THAT(sent<OpenPointsChest>(), SizeIs(1));
  EXPECT_EQ(lastSent<OpenPointsChest>().points, 60);
  EXPECT_TRUE(sees("baoxiang3_3"));
  expectSameHoldings(session.server());
}

TEST_F(TasksTest, PointsFlyFirstThoughTheirPushComesAheadOfTheReply) {
  open(HubPlace::Tasks);
  tap("neirong/1/lingqu");
  const int task = lastSent<ClaimTask>().taskid;
  server(TasksUpdated{{{task, {task, 99, 1}}}});
  server(TaskPointsChanged{.grade = 60});
  EXPECT_FALSE(sees("neirong/1/lingqu2"));
  server(ClaimTaskResult{ClaimOutcome::Claimed, task});
  wait(0.4);
  // The record already says 60, but the display waits for the points to land.
  EXPECT_EQ(textOf("shuzhi"), "45");
  wait(1);
  EXPECT_EQ(textOf("shuzhi"), "60");
}

TEST_F(TasksTest, OverlappingCountUpsEndOnTheRecordEvenIfItFalls) {
  open(HubPlace::Tasks);
  setPoints(95);
  answer(ClaimTask{3001}, {ClaimOutcome::Claimed, 3001});
  answer(ClaimTask{3003}, {ClaimOutcome::Claimed, 3003});
  wait(0.75);
  EXPECT_LE(std::stoi(textOf("shuzhi")), 57);
  // The record drops while both counts are running. They must end on this value and not on a sum
  // of their own rewards.
  setPoints(3);
  wait(2);
  EXPECT_EQ(textOf("shuzhi"), "3");
}

TEST_F(TasksTest, NothingIsClaimedUntilTheAnswerEvenOnAnotherTab) {
  open(HubPlace::Tasks);
  tap("neirong/1/lingqu");
  wait(LateReplies::kPastTheShield);
  tap("baoxiang2");
  tap("zhuxian");
  tap("neirong/1/lingqu");
  // One unanswered claim holds back the chests as well as the rows of the other tabs.
  EXPECT_THAT(sent<OpenPointsChest>(), IsEmpty());
  EXPECT_THAT(sent<ClaimTask>(), SizeIs(1));

  setPoints(50);
  server(ClaimTaskResult{ClaimOutcome::Claimed, 3001});
  tap("richang");
  EXPECT_EQ(textOf("shuzhi"), "50");
  tap("baoxiang2");
  wait(LateReplies::kPastTheShield);
  tap("fanhui");
  open(HubPlace::Tasks);
  tap("neirong/1/lingqu");
  // Still the claim from the start: the chest's request is unanswered, and closing and reopening
  // the dialog does not lift the block.
  EXPECT_THAT(sent<ClaimTask>(), SizeIs(1));
  server(OpenPointsChestResult{ClaimOutcome::NoRoom});
  EXPECT_EQ(shownTip(), "背包空间不足");
  tap("neirong/1/lingqu");
  server(ClaimTaskResult{ClaimOutcome::NoRoom});
  // A task claim refused for lack of room closes the dialog, whereas the chest's refusal left it
  // open.
  EXPECT_FALSE(holds<TaskDlg>());
}

TEST_F(TasksTest, ClaimingEverythingPutsTheHubsBadgeOut) {
  usePracticeServer();
  open(HubPlace::Tasks);
  EXPECT_TRUE(isLit("tishi1_0_0"));
  while (sees("tishi_1")) {
    // A claimed row sinks down the list, so the first row is the next to claim until the tab's
    // mark goes out.
    tap("neirong/1/lingqu");
    wait(1);
  }
  for (const auto* chest : {"baoxiang2", "baoxiang3"}) {
    tap(chest);
    dismiss();
  }
  // Read after the chests, so that the sum below counts only the rewards of this tab.
  const int64_t before = gold();
  tap("zhuxian");
  while (sees("tishi_2")) {
    tap("neirong/1/lingqu");
    dismiss();
  }
  EXPECT_EQ(gold() - before, 250 + 300 + 500);
  tap("lilian");
  tap("yijian");
  dismiss();
  EXPECT_FALSE(sees("tishi_3"));
  tap("renwuUI/fanhui");
  EXPECT_FALSE(isLit("tishi1_0_0"));
  expectSameHoldings(session.server());
}

TEST_F(TasksTest, ARowLeadsToWhereItsTaskIsDone) {
  usePracticeServer();
  playerdata.taskInfos = {{3011, {3011, 0, 0}}};
  open(HubPlace::Tasks);
  tap("neirong/1/qianwang");
  EXPECT_TRUE(holds<GonglueDlg>());
  wait(0.1);
  // The task began at 0, and going to the guide was enough to make it claimable.
  EXPECT_TRUE(claims::task(playerdata.taskInfos.get(3011)));
}

TEST_F(TasksTest, TheTutorialClaimsTheFirstRowButNotOnTheTrialTrack) {
  playerdata.setYindaoFlag(13, 0);
  for (const HubPlace place : {HubPlace::TrialTrack, HubPlace::Tasks}) {
    // Holds on the second pass too: the dialogue on the trial track must not complete the step.
    EXPECT_FALSE(tutorial::isDone(13));
    open(place);
    waitFor("yindaoduihua");
    while (sees("yindaoduihua")) tap("queding");
    wait(0.5);
  }
  driver.tap("neirong/1/lingqu");
  EXPECT_TRUE(tutorial::isDone(13));
  EXPECT_EQ(lastSent<ClaimTask>().taskid, 3001);
}

TEST_F(TasksTest, TheSecondRewardOfALevelNeedsThePrivilege) {
  // A reference, so that setting it further down changes the player's record itself.
  int& privilege = playerdata.roleInfo.payFlags.teuqans[PrivilegeId::TrialTrack - 1].isHasTheTequan;
  privilege = 0;
  open(HubPlace::TrialTrack);
  EXPECT_EQ(textOf("neirong/5/jifen"), "260/300");
  tap("neirong/3/jixu");
  EXPECT_THAT(sent<ClaimTrialTrack>(), IsEmpty());

  usePracticeServer();
  privilege = 1;
  for (const auto* button : {"neirong/4/lingqu", "neirong/4/jixu"}) {
    tap(button);
    dismiss();
  }
  EXPECT_TRUE(sees("neirong/4/yilinqu"));
  expectSameHoldings(session.server());
  tap("neirong/5/qianwang");
  EXPECT_TRUE(sees("richangdiban"));
}

TEST_F(TasksTest, AFailedClaimFreesItsLevelButNotTheClaimOfAll) {
  open(HubPlace::TrialTrack);
  for (const auto* button : {"neirong/4/lingqu", "yijian", "neirong/4/lingqu", "yijian"}) {
    for (int tap = 0; tap < 2; ++tap) tapAnyway(button);
    server(ClaimTrialTrackResult{ClaimOutcome::NoRoom});
  }
  EXPECT_EQ(shownTip(), "背包空间不足");
  std::vector<int> levels;
  for (const ClaimTrialTrack& request : sent<ClaimTrialTrack>()) levels.push_back(request.level);
  // Level 0 stands for the claim of all. The second tap of each pair is swallowed by the claim
  // under way. After the failures level 4 is sent again, but the claim of all is not.
  EXPECT_THAT(levels, ElementsAre(4, 0, 4));
}

}  // namespace
