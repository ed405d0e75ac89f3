/*
 * Plays tutorial steps on a bare screen with two buttons as targets. A step may open a box of
 * texts or pictures and then put a spotlight on one target per stage, whose action runs on the
 * tap; the checks compare these actions and the FinishTutorialStep requests in order. Steps share
 * one queue, so a step that does not end would block those behind it. start() begins a step, and
 * resume() continues it from a later stage on another screen.
 */
#include "app/Dlgs/Guide/Tutorial.h"

#include "app/Base/BaseLayer.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/TutorialSteps.h"
#include "platform/widgets/Panel.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr auto kCatcher = "zhiyinXiangying";

class TutorialTest : public GameTest {
 protected:
  // With no flags set, no step counts as done, and none is skipped unless a test finishes it
  // first.
  TutorialTest() { playerdata.roleInfo.yindaoFlags.clear(); }

  static Node& addButton(Node& screen, Vec2 at) { return screen.add<Panel>(Vec2{120, 80}).setPosition(at); }
  tutorial::Target target(Node& widget, std::string action) {
    // The name is captured by copy, because the spotlight runs the action long after this call has
    // returned.
    return {widget, [this, action] { actions.push_back(action); }};
  }
  bool boxIsOpen() { return sees("yindaoduihua") || sees("xinshoujiaoxueUI"); }
  // A picture box closes with one tap. A text box needs one "queding" for each text ID of its row,
  // and each text is compared before it is confirmed.
  void confirmBox(int step) {
    if (sees("xinshoujiaoxueUI")) return tap("guanbi");
    for (const int text : config.find<YindaoRow>(step)->textIDs) {
      EXPECT_EQ(textOf("neirouTxt"), config.localize(text));
      tap("queding");
    }
  }
  std::vector<int> marked() const {
    std::vector<int> steps;
    for (const auto& request : sent<FinishTutorialStep>()) steps.push_back(request.step);
    return steps;
  }

  // Members are initialised in this order, and the buttons are added to host, so host must stay
  // first.
  Node& host = stage.scene().add<BaseLayer>();
  Node& first = addButton(host, {100, 300});
  Node& second = addButton(host, {400, 600});
  std::vector<std::string> actions;
};

}  // namespace

TEST_F(TutorialTest, EveryStepPlaysToItsEndWithTheShippedTextsAndPictures) {
  for (const tutorial::Step& step : tutorial::allSteps()) {
    SCOPED_TRACE(step.id);
    actions.clear();
    // Each stage gets the same button, so the number of recorded actions must equal the number of
    // stages.
    tutorial::start(host, step.id, std::vector(step.stages.size(), target(first, "tap")));
    // Also proves that the step before has ended, as its box or spotlight would otherwise hold
    // this one back.
    ASSERT_EQ(boxIsOpen(), step.box != tutorial::Box::None);
    if (boxIsOpen()) confirmBox(step.id);
    for (const tutorial::Stage& stage : step.stages) {
      EXPECT_EQ(sees("shuoming"), stage.caption > 0);
      tap(kCatcher);
      wait(0.15);
    }
    EXPECT_EQ(actions.size(), step.stages.size());
    EXPECT_FALSE(boxIsOpen() || sees("yindaoheidi"));
    // Steps marked Elsewhere must stay undone however far they are played here.
    EXPECT_EQ(tutorial::isDone(step.id), step.marks != tutorial::Elsewhere);
  }
}

TEST_F(TutorialTest, EachStepIsMarkedAtItsOwnMoment) {
  const struct {
    int step, stages;
    // Each list holds the marks sent so far, not just the new ones. Step 22 is marked on opening
    // and again after its box, which gives {22, 22}; step 2 is marked at its end, together with
    // step 1.
    std::vector<int> whenOpen, afterBox, atEnd;
  } cases[] = {
      {4, 0, {4}, {4}, {4}},
      {9, 0, {}, {9}, {9}},
      {22, 0, {22}, {22, 22}, {22, 22}},
      {2, 2, {}, {}, {1, 2}},
      {44, 2, {}, {44}, {44, 44}},
      {14, 1, {}, {}, {}},  // its second spotlight belongs to another screen
  };
  for (const auto& it : cases) {
    SCOPED_TRACE(it.step);
    forgetHistory();
    tutorial::start(host, it.step, std::vector(it.stages, target(first, "")));
    EXPECT_EQ(marked(), it.whenOpen);
    confirmBox(it.step);
    EXPECT_EQ(marked(), it.afterBox);
    for (int stage = 0; stage < it.stages; ++stage) {
      tap(kCatcher);
      wait(0.15);
    }
    EXPECT_EQ(marked(), it.atEnd);
  }
}

TEST_F(TutorialTest, StepsThatStartTogetherPlayOneAtATimeAndOnce) {
  tutorial::finish(28);
  // Drops the request that finishing step 28 has just sent. The step itself must be skipped below,
  // since it is done.
  forgetHistory();
  // The second round asks for steps that are already waiting, and these must not play twice.
  for (int round = 0; round < 2; ++round) {
    tutorial::start(host, 12, {target(first, "tasks")}, {.delay = 0.1});
    tutorial::start(host, 28, {}, {.delay = 0.1});
    tutorial::start(host, 44, {target(second, "temple")}, {.delay = 0.1, .firstStage = 2});
  }
  wait(0.2);
  EXPECT_EQ(openDialogs(), 1);
  confirmBox(12);
  // A spotlight is not a dialog, so the count is 0 while step 12 still runs and holds back step
  // 44.
  EXPECT_EQ(openDialogs(), 0);
  tap(kCatcher);
  wait(0.15);
  confirmBox(44);
  tap(kCatcher);
  // Long enough for a step queued twice to show itself before the checks.
  wait(1);
  EXPECT_THAT(actions, ElementsAre("tasks", "temple"));
  EXPECT_THAT(marked(), ElementsAre(12, 44, 44));
  EXPECT_FALSE(boxIsOpen() || sees("yindaoheidi"));
}

TEST_F(TutorialTest, ASpotlightTakesOneTapOnItsTargetAndSwallowsAllOthers) {
  // The spotlight runs the action of its target, never the click handler of the widget beneath,
  // even for a tap that hits.
  for (Node* button : {&first, &second}) button->onClick([] { ADD_FAILURE() << "a touch got through"; });
  tutorial::Target button = target(first, "start");
  button.mask = addButton(stage.scene(), {0, 1400}).setVisible(false);
  tutorial::start(host, 6, {button});
  confirmBox(6);
  EXPECT_TRUE(button.mask->visible());
  driver.tap(second.screenBox().center());
  // Just outside the corner of the lit button, which must not count as a hit.
  driver.tap(first.screenBox().origin - Vec2{2, 2});
  EXPECT_THAT(actions, IsEmpty());

  // Slows the stage down so that the second tap lands while the spotlight is still closing; it
  // must neither pass through nor run the action again.
  stage.setSpeed(0.1);
  driver.tap(first.screenBox().center());
  driver.tap(first.screenBox().center());
  EXPECT_TRUE(sees("yindaoheidi"));
  wait(2);
  EXPECT_THAT(actions, ElementsAre("start"));
  EXPECT_THAT(marked(), ElementsAre(6));
  EXPECT_FALSE(sees("yindaoheidi") || button.mask->visible());
}

TEST_F(TutorialTest, ASpotlightEndsOnAWidgetThatWasStillPoppingIn) {
  Node& window = host.add<Node>().setSize({600, 900}).center().setScale(0.1);
  Node& button = addButton(window, {20, 20});
  window.run(scaleTo(0.2, 1));
  // The delay of 0.1 ends halfway through the window's growth of 0.2, when the button is still
  // small and elsewhere.
  tutorial::resume(host, 42, {target(button, "advance")}, {.delay = 0.1, .firstStage = 2});
  wait(0.3);
  // One unit inside the corner of the final box: this hits only if the spotlight has followed the
  // button to its full size.
  driver.tap(button.screenBox().origin + Vec2{1, 1});
  EXPECT_THAT(actions, ElementsAre("advance"));
}

TEST_F(TutorialTest, AStepThatLosesItsScreenOrTargetFreesTheQueueUnmarked) {
  enum Loss { ScreenUnderBox, ScreenUnderSpotlight, TargetBefore, TargetUnderSpotlight };
  for (const Loss loss : {ScreenUnderBox, ScreenUnderSpotlight, TargetBefore, TargetUnderSpotlight}) {
    SCOPED_TRACE(loss);
    // Step 28 was marked in the round before and would now be skipped.
    playerdata.roleInfo.yindaoFlags.clear();
    forgetHistory();
    Node& dialog = stage.scene().add<BaseLayer>();
    Node& button = addButton(dialog, {100, 100});
    tutorial::start(dialog, 13, {target(button, "claim")});
    // Waits behind step 13 on a screen that survives, so its box shows that the queue was freed.
    tutorial::start(host, 28);
    if (loss == TargetBefore) button.remove();
    if (loss != ScreenUnderBox) confirmBox(13);
    if (loss == TargetUnderSpotlight) button.remove();
    if (loss == ScreenUnderBox || loss == ScreenUnderSpotlight) dialog.remove();
    wait(0.1);
    EXPECT_EQ(openDialogs(), 1);
    confirmBox(28);
    EXPECT_THAT(marked(), ElementsAre(28));
    EXPECT_FALSE(sees("yindaoheidi"));
  }
}

TEST_F(TutorialTest, AnotherScreenContinuesAStepBeforeThoseThatWait) {
  const auto openDetail = [this] {
    Node& detail = stage.scene().add<BaseLayer>();
    // Runs as the action of the first target, when step 28 is already waiting. The resumed stage
    // must still go first, or the box of step 28 would cover the new screen.
    tutorial::resume(detail, 42, {target(addButton(detail, {0, 0}), "advance")},
                     {.delay = 0.1, .firstStage = 2});
  };
  tutorial::start(host, 42, {{first, openDetail}});
  tutorial::start(host, 28);
  confirmBox(42);
  tap(kCatcher);
  wait(0.2);
  EXPECT_EQ(tutorial::tappedStage(42), 1);
  tap(kCatcher);
  wait(0.2);
  confirmBox(28);
  EXPECT_THAT(marked(), ElementsAre(42, 28));
}

TEST_F(TutorialTest, ATapThatChangesTheSceneLeavesTheTutorialUsable) {
  // The action destroys the screen that both steps were started on, in the middle of the tap.
  tutorial::start(host, 63, {{first, [] { stage.replaceScene<Scene>(); }}});
  tutorial::start(host, 28);
  confirmBox(63);
  tap(kCatcher);
  wait(0.2);
  EXPECT_FALSE(boxIsOpen());
  // Step 28 was dropped unmarked along with its screen, so it can start anew on the new scene.
  // host is gone by now and must not be used.
  tutorial::start(stage.scene(), 28);
  confirmBox(28);
  EXPECT_THAT(marked(), ElementsAre(63, 28));
}
