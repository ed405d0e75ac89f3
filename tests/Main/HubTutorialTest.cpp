/*
 * Runs the tutorial steps that start from the hub: when a step begins, which page it begins on and
 * when it counts as done. A test marks steps with leavePending(), arrives, and then alternates
 * readBox() for the text with followSpotlight() for the tap that the step asks for. Both wait for
 * their widget first, so they have to be called in the order in which the step shows them.
 */
#include "app/Main/HubTutorial.h"

#include "app/Dlgs/Guide/Tutorial.h"
#include "tests/Main/HubTest.h"
#include "tools/session/TutorialFlags.h"

using namespace app;
using enum HubArea;

namespace {

constexpr auto kSpotlight = "zhiyinXiangying";

class HubTutorialTest : public HubTest {
 protected:
  bool boxIsOpen() { return sees("yindaoduihua") || sees("xinshoujiaoxueUI"); }
  // Reads on until no box is left. The kind is looked up again before each tap, because a box of
  // one kind may follow the other and their buttons differ.
  void readBox() {
    ASSERT_TRUE(driver.waitFor([this] { return boxIsOpen(); }));
    while (boxIsOpen()) tap(sees("yindaoduihua") ? "queding" : "guanbi");
  }
  void followSpotlight() {
    waitFor(kSpotlight);
    tap(kSpotlight);
    wait(0.15);
  }
};

}  // namespace

TEST_F(HubTutorialTest, UnlocksPlayOneAfterTheOtherEachFromTheTabThatIsShownThen) {
  order("progress 9");
  leavePending({49, 44, 45, 57});
  arrive();
  tap("nijing");
  hub->steps().presentUnlocks();

  readBox();
  // The first spotlight leads from the Challenge page to the Territory page; the second is the one
  // that completes step 49.
  followSpotlight();
  EXPECT_TRUE(shows(Territory));
  followSpotlight();
  EXPECT_TRUE(tutorial::isDone(49));
  hub->curDlg().close();

  readBox();
  followSpotlight();
  EXPECT_TRUE(shows(Challenge)) << "the temple's step began on the territory page";
  followSpotlight();
  hub->curDlg().close();

  readBox();
  wait(1);
  EXPECT_TRUE(tutorial::isDone(57));
  EXPECT_FALSE(tutorial::isDone(45)) << "the arena is closed";
  EXPECT_FALSE(boxIsOpen() || sees(kSpotlight));
}

TEST_F(HubTutorialTest, AStepWaitsForTheDialogThatWouldCoverItsSpotlight) {
  leavePending({63});
  arrive();
  hub->open(HubPlace::StrategyGuide);
  wait(1);
  EXPECT_FALSE(boxIsOpen());
  tap("guanbi");
  readBox();
  // Reading the text is not enough; the step is done only with the tap on its spotlight.
  EXPECT_FALSE(tutorial::isDone(63));
  followSpotlight();
  EXPECT_TRUE(shows(Adventure));
  EXPECT_TRUE(tutorial::isDone(63));
}

TEST_F(HubTutorialTest, TheFamilyRoadStepOverridesATasksButtonAndNeedsNoBadge) {
  playerdata.roleInfo.huizhangID = 0;
  arrive();
  // Set after arriving, unlike in the other tests, so the step begins with the call below and not
  // with the arrival.
  leavePending({14});
  hub->TtyOpenStudy(HubPlace::ChallengeTab);
  readBox();
  EXPECT_TRUE(shows(Territory));
  followSpotlight();
  EXPECT_EQ(tutorial::tappedStage(14), 1);
}

TEST_F(HubTutorialTest, TheRostersLessonGoesOnWhenItWasReachedThroughTheLadder) {
  playerdata.pveMapInfo.toMapID = 25;
  leavePending({27, 28});
  arrive();
  hub->open(HubPlace::Arena);
  wait(0.3);
  tap("yuan");
  readBox();
  // Both dialogs have to be closed, the roster and then the ladder under it, before the second box
  // can come.
  tap("yuanlaohui2UI/fanhui");
  tap("rongyaoUI/fanhui");
  readBox();
  EXPECT_TRUE(tutorial::isDone(28));
}

TEST_F(HubTutorialTest, TheIntroductionGoesOnOnlyEarlyInTheGame) {
  // Progress 2 goes on and 3 does not, unless the last map was STUDY_GATE_ID: then even progress 9
  // goes on, while 9 after map 4 does not.
  const struct {
    int furthest, lastMap;
    bool goesOn;
  } cases[] = {{2, -1, true}, {3, -1, false}, {9, STUDY_GATE_ID, true}, {9, 4, false}};
  leavePending({12});
  for (const auto& it : cases) {
    playerdata.pveMapInfo.toMapID = it.furthest;
    playerdata.selMapId = it.lastMap;
    arrive();
    wait(0.5);
    EXPECT_EQ(boxIsOpen(), it.goesOn) << it.furthest << " " << it.lastMap;
  }
}
