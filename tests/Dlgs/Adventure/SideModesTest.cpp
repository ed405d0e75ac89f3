/*
 * Covers the modes beside the main map: tower, temple, daily tasks and training camp. The first
 * tests open one dialog each, on data set by hand or by orders, and check its rows, its messages
 * and its handling of replies. The parameterized test at the end goes all the way from the hub by
 * taps into a run of each mode, and of the main map, and back again.
 */
#include <numeric>

#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Adventure/TiaozhanDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "tests/Main/HubTest.h"
#include "tests/support/PracticePlay.h"
#include "tools/session/TutorialFlags.h"

using namespace app;
using testing::FieldsAre;

namespace {

using SideModesTest = HubTest;

// Row n holds floor n + 9, so row 2 is floor 11, where the player stands, and row 11 is floor 20.
// The rewards show on row 3, which is still ahead. Row 11 is reached by dragging.
TEST_F(SideModesTest, TheTowerIsBuiltFromTheBottomAndShowsRewardsOnlyAhead) {
  order("tower 11");
  arrive();
  hub->open(HubPlace::Tower);
  EXPECT_EQ(textOf("neirong/2/cengshutxt"), "第11层");
  EXPECT_TRUE(sees("neirong/2/putong2"));
  EXPECT_FALSE(sees("neirong/2/diban"));
  EXPECT_TRUE(sees("neirong/3/jiangli/2"));
  for (int drags = 0; drags < 4; ++drags) driver.drag({360, 1400}, {360, 300});
  wait(2);
  EXPECT_EQ(textOf("neirong/11/cengshutxt"), "第20层");
  EXPECT_TRUE(sees("neirong/11/boss1"));
}

// The pages begin with 1 and 22, so 21 records fill the first and the dialog opens on the second.
// Confirming without a choice sends 0. Later 10 takes the mark from 1, and it is still what is
// sent after the page has been turned away from it.
TEST_F(SideModesTest, ACheckpointStaysChosenOverAPageTurn) {
  auto& records = playerdata.pataGateInfo.capterRewards;
  records.resize(21);
  std::iota(records.begin(), records.end(), 1);
  open(HubPlace::Tower);
  tap("qidian");
  EXPECT_EQ(textOf("wujingaota4UI/neirong/1/censhu"), "22");
  tap("xuanze_0");
  EXPECT_THAT(lastSent<EnterMap>(), FieldsAre(0, RunMode::Tower));

  tap("qidian");
  tap("zuo");
  EXPECT_EQ(textOf("wujingaota4UI/neirong/1/censhu"), "1");
  tap("wujingaota4UI/neirong/1");
  tap("wujingaota4UI/neirong/10");
  EXPECT_FALSE(sees("wujingaota4UI/neirong/1/Image_1"));
  tap("you");
  tap("xuanze_0");
  EXPECT_THAT(lastSent<EnterMap>(), FieldsAre(10, RunMode::Tower));
  server(EnterMapReply{EnterNewMapResult::WarehouseFull});
  EXPECT_EQ(shownTip(), "仓库空间不足");
}

// Without a try there is no start button, but the cards can still be looked at: a tap opens a
// second dialog.
TEST_F(SideModesTest, TheTempleShowsItsCardsAndNoWayInWithoutATry) {
  order("temple 0");
  playerdata.shendianGateInfo.shendianSkill.resize(2);
  open(HubPlace::TrialTemple);
  EXPECT_FALSE(sees("kaishi"));
  EXPECT_FALSE(sees("tequanmiaoshu"));
  tap("ka1/1");
  EXPECT_EQ(openDialogs(), 2);
}

TEST_F(SideModesTest, DailyTasksAreListedByWhatThePlayerCanDo) {
  // Rows are ordered by state, not by id: 4003 can be claimed and comes first, 4002 is unfinished,
  // 4001 is already claimed. Progress is cut at the goal, so 9 of 2 reads 2/2.
  playerdata.taskInfos = {{4001, {4001, 15, 1}}, {4002, {4002, 1, 0}}, {4003, {4003, 9, 0}}};
  open(HubPlace::DailyRealm);
  EXPECT_EQ(textOf("neirong/1/miaoshu2"), "2/2");
  EXPECT_EQ(textOf("neirong/2/miaoshu2"), "1/3");
  EXPECT_FALSE(sees("neirong/2/lingqu"));
  EXPECT_TRUE(sees("neirong/3/Image_29"));

  tap("neirong/1/lingqu");
  EXPECT_EQ(lastSent<ClaimTask>().taskid, 4003);
  // Sets the last field of 4003 from 0 to 1. Once claimed it gives up the first row, and 4002 with
  // its 1/3 moves up.
  server(TasksUpdated{{{4003, {4003, 9, 1}}}});
  server(ClaimTaskResult{ClaimOutcome::Claimed, 4003, {{34, 3}}});
  EXPECT_EQ(textOf("meirinijingUI/neirong/1/miaoshu2"), "1/3");
  dismiss();
  answer(ClaimTask{3001}, {ClaimOutcome::Claimed, 3001});
  EXPECT_FALSE(sees(kRewardGrid)) << "the daily task, claimed on another screen, brings points alone";
  answer(ClaimTask{}, {ClaimOutcome::NoRoom});
  EXPECT_FALSE(holds<TiaozhanDlg>());
}

TEST_F(SideModesTest, ALessonIsDoneOrHoldsAChestOrIsOpenOrLocked) {
  usePracticeServer();
  open(HubPlace::TrainingCamp);
  EXPECT_TRUE(sees("kuang/1/wancheng"));
  EXPECT_FALSE(sees("kuang/2/kaishi"));
  EXPECT_TRUE(sees("kuang/4/kaishi"));
  EXPECT_TRUE(sees("kuang/5/shuo3"));

  const int64_t gemsBefore = gems();
  tap("kuang/2/biaoji1");
  // The second tap comes while the first claim is under way. One sound and 50 gems show that the
  // chest was claimed once.
  tapAnyway("kuang/2/biaoji1");
  waitFor("gongxihuodeUI");
  EXPECT_EQ(gems(), gemsBefore + 50);
  EXPECT_EQ(timesPlayed(SoundId::OpenChest), 1);
}

TEST_F(SideModesTest, TheCampIgnoresRowsThatItLacksAndRepliesToOthers) {
  playerdata.tiaozhanGateInfo.trianGateInfos.resize(2);
  open(HubPlace::TrainingCamp);
  // Comes before any claim, and the next reply names a lesson that was not asked for, so neither
  // may open a chest. Lesson 3 is beyond the two rows left in the data and must still be drawn.
  server(ClaimChestResult{0, 2, 50});
  tap("kuang/2/biaoji1");
  server(ClaimChestResult{0, 99, 50});
  EXPECT_EQ(timesPlayed(SoundId::OpenChest), 0);
  EXPECT_TRUE(sees("kuang/3/kaishi"));
}

// One way into a run: the widgets to tap in turn from the hub, and the mapID that the player's
// data must hold once inside.
struct Way {
  std::string_view name;
  std::vector<std::string_view> taps;
  int mapID;
};

class WayIntoTheMazeTest : public PracticePlay, public testing::WithParamInterface<Way> {
 protected:
  /// As by the button of the room card, before which the card pack may come.
  void flee() {
    askToLeaveRunThen([] {});
    tap("queding");
    waitFor("jixu_0");
    tap("jixu_0");
  }

  /// A lesson has no way out but its end.
  void loseTheLesson() {
    tap("zhuanchangUI");
    wait(3);
    tap("yongzhemijiUI/fanhui");
    order("hp 0");
    waitFor("trainResult/continue");
    tap("trainResult");
  }
};

TEST_P(WayIntoTheMazeTest, LeadsIntoARunAndBackToTheHub) {
  startAndAgree();
  enterHub("linhai");
  order("tower 12");
  passTutorial();
  // Remembered before the run, because the same hero must be the current one again in the hub.
  const auto hero = herodatamgr.currentHero()->getId();
  for (const auto widget : GetParam().taps) {
    tap(widget);
    wait(0.3);
  }
  waitFor("adventureScreen");
  EXPECT_EQ(playerdata.pveMapInfo.mapID, GetParam().mapID);
  wait(3);
  // The name chooses the way out as well as naming the test, so renaming "Training" below would
  // send a lesson down the wrong branch.
  GetParam().name == "Training" ? loseTheLesson() : flee();
  waitFor("hubUI");
  EXPECT_EQ(herodatamgr.currentHero()->getId(), hero);
}

INSTANTIATE_TEST_SUITE_P(
    Adventure, WayIntoTheMazeTest,
    testing::Values(Way{"Gate", {"maoxian", "kaishimaox"}, 12},
                    Way{"Tower", {"nijing", "weizhi3", "qidian", "wujingaota4UI/neirong/2", "xuanze_0"}, 302},
                    Way{"Temple", {"nijing", "weizhi1", "kaishi"}, 201},
                    Way{"Daily", {"nijing", "moku", "kaishi"}, 101},
                    Way{"Training", {"dazao", "kuang/3/kaishi"}, 3}),
    [](const auto& way) { return std::string(way.param.name); });

}  // namespace
