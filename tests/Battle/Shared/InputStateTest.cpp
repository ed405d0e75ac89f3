/*
 * Checks who owns the input while several holds overlap, and when tasks that wait for it wake up.
 * A hold lasts as long as its `Subscription`. `free` waits until nothing blocks the hero,
 * `settled` also waits for holds that don't block, and an awaited reply blocks for ten seconds at
 * most.
 */
#include "app/Battle/Shared/InputState.h"

#include "tests/support/ScreenTest.h"

using namespace app;

namespace {

class InputStateTest : public ScreenTest {
 protected:
  InputState& input = stage.scene().add<InputState>();
};

TEST_F(InputStateTest, TheHeroIsFreeOnceNobodyHolds) {
  Subscription phase = input.hold(Input::MonsterStep);
  Subscription trap = input.hold(Input::Wait);
  EXPECT_TRUE(input.is(Input::Wait));
  trap.end();
  EXPECT_TRUE(input.is(Input::MonsterStep));

  // The choice shows only once both holds are gone. Choosing a target counts as free, so the
  // waiting task ends.
  input.choice = Input::SkSeTag;
  const Task free = input.free();
  phase.end();
  EXPECT_TRUE(input.isChoosingTarget());
  wait(0.1);
  EXPECT_FALSE(free.active());
}

TEST_F(InputStateTest, WhoWaitsForTheHeroIsNotWokenBetweenTwoHolds) {
  Subscription blow = input.hold(Input::Battle);
  const Task free = input.free();
  blow.end();
  // The new hold begins before the stage takes another step, so the waiting task never sees the
  // gap.
  const Subscription death = input.hold(Input::Wait);
  wait(0.1);
  EXPECT_TRUE(free.active());
}

TEST_F(InputStateTest, ARequestWithoutAReplyGivesUpButALatePlayStillHolds) {
  input.await(Awaited::Trap);
  wait(9.9);
  EXPECT_TRUE(input.is(Input::Wait));
  wait(0.2);
  EXPECT_TRUE(input.is(Input::Idle));
  EXPECT_TRUE(input.hasGivenUp());

  // The reply comes after the wait was given up. It must still block while it plays, and its end
  // also clears the mark of having given up.
  Subscription play = input.answered(Awaited::Trap);
  EXPECT_TRUE(input.is(Input::Wait));
  play.end();
  EXPECT_FALSE(input.isBlocked() || input.hasGivenUp());
}

TEST_F(InputStateTest, DoubleSpeedDoesNotShortenTheWaitForAReply) {
  stage.setSpeed(1.5);
  input.await(Awaited::Trap);
  wait(5);
  stage.setSpeed(1);
  // 9.9 seconds have passed by now. Counted at the higher speed it would be 7.5 + 4.9 = 12.4, and
  // the wait would already be over.
  wait(4.9);
  EXPECT_TRUE(input.is(Input::Wait));
  wait(0.7);
  EXPECT_TRUE(input.is(Input::Idle));
}

TEST_F(InputStateTest, WhatIsOnItsWayBlocksNobodyButIsWaitedFor) {
  // A hold of `Idle` marks something under way without taking the input from the player.
  Subscription question = input.hold(Input::Idle);
  const Task settled = input.settled();
  wait(0.1);
  EXPECT_FALSE(input.isBlocked());
  EXPECT_TRUE(settled.active());
  question.end();
  wait(0.1);
  EXPECT_FALSE(settled.active());
}

}  // namespace
