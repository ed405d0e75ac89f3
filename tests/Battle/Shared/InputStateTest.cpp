#include "app/Battle/Shared/InputState.h"

#include "platform/base/Guard.h"
#include "platform/time/Task.h"
#include "tests/support/ScreenTest.h"

using namespace app;

namespace {

class InputStateTest : public ScreenTest {
 protected:
  bool heroIsDead = false;
  InputState& input = stage.scene().add<InputState>([this] { return heroIsDead; });
};

Task tick(Node&, int times) {
  while (times-- > 0) co_await seconds(3);
}

TEST_F(InputStateTest, AWaitGivesTheEarlierStateBackUnlessAnotherWasSet) {
  input.set(Input::MonsterStep);
  input.beginWait().end();
  EXPECT_TRUE(input.is(Input::MonsterStep));

  const auto wait = input.beginWait();
  input.set(Input::Idle);
  wait.end();
  EXPECT_TRUE(input.is(Input::Idle));
}

TEST_F(InputStateTest, OverlappingWaitsNeverLeaveItWaiting) {
  const auto first = input.beginWait();
  const auto second = input.beginWait();
  first.end();
  EXPECT_TRUE(input.is(Input::Wait));
  second.end();
  EXPECT_TRUE(input.is(Input::Idle));
}

TEST_F(InputStateTest, ReportsAHangOnceButNeitherALongReplayNorADeadHero) {
  input.set(Input::Battle);
  tick(input, 5);
  wait(20);
  heroIsDead = true;
  wait(20);
  EXPECT_EQ(takeErrorCount(), 0);

  heroIsDead = false;
  wait(25);
  EXPECT_EQ(takeErrorCount(), 1);
  EXPECT_TRUE(input.is(Input::Battle));
}

}  // namespace
