#include "tools/monkey/Monkey.h"

#include <gmock/gmock.h>

#include "app/Network/messages/Role.h"
#include "app/ext/Command.h"
#include "tests/support/ScreenTest.h"

/// A short stretch of what `./monkey` plays for hours.
class MonkeyTest : public ScreenTest {
 protected:
  void playSeeds(monkey::Mode mode) {
    constexpr double kSeconds = 60;
    for (const uint32_t seed : {1, 2, 3}) {
      const monkey::Outcome outcome = monkey::play(driver, mode, seed, kSeconds);
      EXPECT_TRUE(outcome.failure.empty()) << outcome.failure;
    }
  }
};

TEST_F(MonkeyTest, RandomInputOnABadNetworkBreaksNothing) {
  playSeeds(monkey::Mode::Mishaps);
}

TEST_F(MonkeyTest, HostileValuesBreakNothing) {
  playSeeds(monkey::Mode::Hostile);
}

/// A tester that overlooked errors would let every seed pass.
TEST_F(MonkeyTest, AnErrorInAListenerIsAFinding) {
  const auto broken = app::command.add<app::RoleRecord>(
      [](const app::RoleRecord&) { throw std::out_of_range("this error is expected"); });
  EXPECT_THAT(monkey::play(driver, monkey::Mode::Hostile, 1, 60).failure,
              testing::HasSubstr("an error was caught"));
}
