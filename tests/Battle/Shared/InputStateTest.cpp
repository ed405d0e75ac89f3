#include "app/Battle/Shared/InputState.h"

#include "tests/support/ScreenTest.h"

using namespace app;

namespace {

class InputStateTest : public ScreenTest {
 protected:
  InputState& input = stage.scene().add<InputState>();
};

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

}  // namespace
