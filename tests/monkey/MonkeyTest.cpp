#include "tools/monkey/Monkey.h"

#include <gmock/gmock.h>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Data/PlayerData.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Role.h"
#include "app/ext/Command.h"
#include "platform/base/Timers.h"
#include "tests/support/ScreenTest.h"
#include "tools/session/Session.h"

using namespace app;
using testing::HasSubstr;

/// A short stretch of what `./monkey` plays for hours.
class MonkeyTest : public ScreenTest {
 protected:
  static constexpr uint32_t kHub = 1, kRun = 2, kNewcomer = 3;  ///< seeds that start there

  /// The play ends with the finding, so the long limit costs nothing.
  std::string findingIn(uint32_t seed) {
    return monkey::play(driver, monkey::Mode::Mishaps, seed, 1200).failure;
  }

  void playSeeds(monkey::Mode mode) {
    constexpr double kSeconds = 60;
    for (const uint32_t seed : {kHub, kRun, kNewcomer}) {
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

// A tester that overlooked faults would let every seed pass, so each of its checks gets one to find.

TEST_F(MonkeyTest, AnErrorInAListenerIsAFinding) {
  const auto fault =
      command.add<RoleRecord>([](const RoleRecord&) { throw std::out_of_range("this error is expected"); });
  EXPECT_THAT(findingIn(kHub), HasSubstr("an error was caught"));
}

TEST_F(MonkeyTest, PayingTwiceIsAFinding) {
  const auto fault = command.add<RoleRecord>([](const RoleRecord&) {
    client.sendMsg(BuyGold{});
    client.sendMsg(BuyGold{});
  });
  EXPECT_THAT(findingIn(kHub), HasSubstr("BuyGold was sent again and paid before its reply"));
}

TEST_F(MonkeyTest, ARecordThatDiffersAfterTheLoginIsAFinding) {
  const auto fault = timers.every(0, [] { playerdata.mailList.clear(); });
  EXPECT_THAT(findingIn(kHub), HasSubstr("MailList"));
}

TEST_F(MonkeyTest, ARunThatBlocksItsInputIsAFinding) {
  const auto fault = timers.every(0, [] {
    if (auto* adventure = onScene<Adventure>()) adventure->parts().input->set(Input::Wait);
  });
  constexpr uint32_t kRunWithoutLosses = 13;  // a lost message would excuse the wait
  EXPECT_THAT(findingIn(kRunWithoutLosses), HasSubstr("the run hangs"));
}
