/*
 * Checks when actions and timers of nodes come due and what ends or pauses them. Most tests let
 * callbacks add letters or words to one story, whose text then proves both the order and the
 * number of calls. A single long frame shows how due times within it are sorted, while wait() lets
 * time pass in smaller steps.
 */
#include <string>

#include "tests/support/ScreenTest.h"

using namespace platform;

namespace {

/// What happened, in the order in which it did.
class ActionsTest : public ScreenTest {
 protected:
  std::function<void()> note(std::string what) {
    return [this, what] { story += what; };
  }
  void frame(double seconds) { driver.window().step(seconds); }

  Node& node = stage.scene().add<Node>();
  Node& other = stage.scene().add<Node>();
  std::string story;
};

}  // namespace

TEST_F(ActionsTest, CallsOfAFrameComeByTheirExactTimesAndThenByCreation) {
  node.after(0.3, note("d"));
  other.after(0.1, note("a"));
  // At 0.1 "a" precedes "b" because its timer was created first; at 0.3 creation likewise gives
  // "d", "e", "f".
  node.run(sequence(delay(0.1), call(note("b")), delay(0.2), call(note("e"))));
  other.run(sequence(delay(0.1), delay(0.2), call(note("f"))));
  node.run(sequence(delay(0.2), call(note("c"))));
  frame(1);
  EXPECT_EQ(story, "abcdef");
}

TEST_F(ActionsTest, ChainsOfDelaysShorterThanAFrameKeepTheirTotalTime) {
  int calls = 0;
  std::function<void()> next = [&] {
    // The next wait must count from the moment this one was due and not from the end of the frame.
    // So 0.1 s holds 33 calls of 0.003 s, and the hundredth falls on 0.3 s.
    if (++calls < 100) node.after(0.003, next);
  };
  node.after(0.003, next);
  frame(0.1);
  EXPECT_EQ(calls, 33);
  frame(0.2);
  EXPECT_EQ(calls, 100);
}

/// Swings out, back beyond the start and home again, weaker each time.
static Action shake(double unit, Vec2 strength, Vec2 less) {
  std::vector<Action> moves;
  // Each round sums to p - 2p + p = 0 and takes 2.5 times its unit time. Both strength.x and
  // less.x must be above zero, the latter or the loop would not end.
  for (Vec2 p = strength; p.x > 0; p -= less) {
    const double time = unit * p.length() / strength.length();
    moves.push_back(moveBy(time, p));
    moves.push_back(moveBy(time / 2, p * -2));
    moves.push_back(moveBy(time, p));
  }
  return sequence(std::move(moves));
}

TEST_F(ActionsTest, OverlappingShakesEndExactlyWhereTheyBegan) {
  const Vec2 home{123.4, 56.7};
  node.setPosition(home);
  const Running first = node.run(shake(0.03, {9, 9}, {1, 1}));
  frame(0.1);
  EXPECT_NE(node.position(), home);
  // Five rounds take 2.5 * 0.04 * (5 + 4 + 3 + 2 + 1) / 5 = 0.3 s, so this one ends at 0.4 s,
  // after the first.
  const Running second = node.run(shake(0.04, {5, 10}, {1, 2}));
  wait(0.27);
  EXPECT_TRUE(first.active());
  wait(0.01);
  EXPECT_FALSE(first.active()) << "27 moves in 0.375 s";
  wait(0.1);
  EXPECT_FALSE(second.active());
  EXPECT_NEAR((node.position() - home).length(), 0, 1e-12);
  node.setPosition({40, 50});
  node.run(shake(0.03, {9, 9}, {1, 1}));
  wait(1);
  EXPECT_EQ(node.position(), Vec2(40, 50));
}

TEST_F(ActionsTest, MovesAtTheSameTimeAddUpAndAGroupLastsAsLongAsItsLongestMember) {
  node.run(moveBy(1, {100, 0}));
  // The move to (0, 50) adds only its own difference, so the sideways move survives it. The delay
  // stretches the group to 0.8 s, which is why nothing is told at 0.75 s.
  node.run(sequence(together(moveTo(0.5, {0, 50}), delay(0.8)), call(note("over"))));
  wait(0.75);
  EXPECT_EQ(story, "");
  wait(0.25);
  EXPECT_EQ(story, "over");
  EXPECT_EQ(node.position(), Vec2(100, 50));
}

TEST_F(ActionsTest, WaitUntilTheNodeEntersTheSceneAndWhileItIsOut) {
  NodePtr<> late = make<Node>();
  Node& it = *late;
  it.after(0.5, note("done"));
  wait(1);
  stage.scene().adopt(std::move(late));
  wait(0.25);
  // Only 0.25 s have counted so far. The second outside does not count either, and the remaining
  // 0.25 s run after the return.
  late = it.detach();
  wait(1);
  EXPECT_EQ(story, "");
  stage.scene().adopt(std::move(late));
  wait(0.2);
  EXPECT_EQ(story, "");
  wait(0.05);
  EXPECT_EQ(story, "done");
}

TEST_F(ActionsTest, StepsAfterRemoveSelfStillRunButNothingElseOfTheNode) {
  const Handle<Node> handle = node;
  node.after(0.2, note("never"));
  // The sequence that removes the node goes on to its end at 0.3 s, whereas the separate timer
  // above dies with the node.
  node.run(sequence(delay(0.1), removeSelf(), call(note("gone")), moveBy(0.2, {1, 1}), call(note(" later"))));
  wait(0.1);
  EXPECT_EQ(story, "gone");
  EXPECT_FALSE(handle);
  wait(0.3);
  EXPECT_EQ(story, "gone later");
}

TEST_F(ActionsTest, NothingGoesOnAfterASceneThatRemovesItself) {
  stage.scene().run(sequence(delay(0.1), removeSelf(), delay(0.1), call(note("never"))));
  wait(0.3);
  EXPECT_EQ(story, "");
}

TEST_F(ActionsTest, EndlessActionsWithoutLengthComeOnceAFrame) {
  int rounds = 0, links = 0;
  // Repeating a step of no length until time has passed would never finish a frame, so one round a
  // frame is the limit.
  node.run(forever(call([&] { ++rounds; })));
  std::function<void()> again = [&] { ++links, node.after(0, again); };
  node.after(0, again);
  for (int i = 0; i < 10; ++i) frame(0.01);
  EXPECT_EQ(rounds, 10);
  EXPECT_EQ(links, 10);
}

TEST_F(ActionsTest, RepeatingTimersSkipWhatASlowFrameMissedAndStopThemselves) {
  int ticks = 0;
  Running timer = node.every(0.1, [&] {
    if (++ticks == 3) timer.stop();
  });
  // Ten periods fit into this frame, but only one tick comes.
  frame(1);
  EXPECT_EQ(ticks, 1);
  wait(1);
  EXPECT_EQ(ticks, 3);
  EXPECT_FALSE(timer.active());
}

TEST_F(ActionsTest, HiddenNodesGoOnAndTheStagesSpeedCountsForAll) {
  node.setVisible(false);
  stage.setSpeed(2);
  node.after(1, note("hidden"));
  wait(0.5);
  EXPECT_EQ(story, "hidden");
}

TEST_F(ActionsTest, ARealDelayTakesThePlayersTimeThoughTheSpeedChanges) {
  stage.setSpeed(2);
  node.run(sequence(realDelay(1), call(note("over"))));
  // At double speed 1.2 s of the scene's time have passed, so an ordinary delay would be over; of
  // the real second 0.4 s are left.
  wait(0.6);
  stage.setSpeed(0.5);
  wait(0.35);
  EXPECT_EQ(story, "");
  wait(0.1);
  EXPECT_EQ(story, "over");
}

TEST_F(ActionsTest, AStepWithoutLengthActsInTheFrameInWhichItIsCreated) {
  node.setVisible(false);
  other.after(0.1, [this] { node.run(sequence(showSelf(), delay(0.1))); });
  wait(0.1);
  EXPECT_TRUE(node.visible()) << "it would come one frame late";
}
