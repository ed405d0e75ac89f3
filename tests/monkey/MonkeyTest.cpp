#include "tools/monkey/Monkey.h"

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
