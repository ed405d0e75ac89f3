/*
 * Plays random input by seed in several modes and expects no finding, then plants faults and
 * expects the monkey to name them. A fault is planted through a listener, a timer that runs beside
 * the play, or a reply that is held back. The subscriptions are local variables, so a fault lasts
 * as long as its test or helper and doesn't reach the next one. The expected texts are parts of
 * the monkey's own messages and have to change along with them.
 */
#include "tools/monkey/Monkey.h"

#include <gmock/gmock.h>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Main/HubView.h"
#include "app/Main/MainLayer.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Role.h"
#include "app/Network/messages/Shop.h"
#include "app/ext/Command.h"
#include "platform/base/Timers.h"
#include "platform/widgets/Text.h"
#include "tests/support/ScreenTest.h"
#include "tools/monkey/Fingers.h"
#include "tools/session/Session.h"

using namespace app;
using testing::HasSubstr;

/// A short stretch of what `./monkey` plays for hours.
class MonkeyTest : public ScreenTest {
 protected:
  static constexpr uint32_t kHub = 1, kRun = 2, kNewcomer = 3, kFullPack = 63;  ///< seeds that start there

  /// The play ends with the finding, so the long limit costs nothing.
  std::string findingIn(uint32_t seed, monkey::Mode mode = monkey::Mode::Mishaps) {
    return monkey::play(driver, mode, seed, 1200).failure;
  }

  /// The same on a slow line, with a fault that strikes on each frame in the hub.
  std::string findingInHub(const std::function<void()>& fault) {
    // The fault is used by reference, which is fine because the timer ends when this function
    // returns, after the play.
    const auto planted = timers.every(0, [&] {
      if (onScene<MainLayer>()) fault();
    });
    return findingIn(kHub, monkey::Mode::Slow);
  }

  /// The same for a request that is sent once, and whose reply nobody hears.
  std::string findingAfterUnheard(int replyId, std::function<void()> send) {
    // It is declared outside the lambda so that the reply stays held back until the play is over,
    // and not just for one frame.
    Subscription deafness;
    return findingInHub([&] {
      if (!send) return;
      // The hold begins before the request goes out, so the reply can't slip through. Exchanging
      // send for an empty function makes the later frames return early, and so the request is sent
      // once.
      deafness = client.holdBack([=](int id) { return id == replyId; });
      std::exchange(send, {})();
    });
  }

  void playSeeds(monkey::Mode mode) {
    constexpr double kSeconds = 60;
    for (const uint32_t seed : {kHub, kRun, kNewcomer}) {
      const Outcome outcome = monkey::play(driver, mode, seed, kSeconds);
      EXPECT_TRUE(outcome.failure.empty()) << outcome.failure;
    }
  }
};

TEST_F(MonkeyTest, RandomInputOnABadNetworkBreaksNothing) {
  playSeeds(monkey::Mode::Mishaps);
}

TEST_F(MonkeyTest, SlowRepliesLoseNothing) {
  playSeeds(monkey::Mode::Slow);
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
    // The second purchase leaves in the same call as the first, before any reply to it can be
    // handled.
    client.sendMsg(BuyGold{});
    client.sendMsg(BuyGold{});
  });
  EXPECT_THAT(findingIn(kHub), HasSubstr("BuyGold was sent again and paid before its reply"));
}

TEST_F(MonkeyTest, PayingAgainOnAnotherScreenIsAFinding) {
  Handle<Node> screen;
  const auto buyOnEachScreen = [&] {
    // While the same screen stays on top nothing is sent; a new top screen triggers one more
    // purchase. On the slow line the earlier one may still be waiting for its reply.
    if (&monkey::topScreen() == screen.get()) return;
    screen = monkey::topScreen();
    client.sendMsg(BuyGold{});
  };
  EXPECT_THAT(findingInHub(buyOnEachScreen), HasSubstr("BuyGold was sent again and paid before its reply"));
}

TEST_F(MonkeyTest, BuyingFromAShopThatIsBeingRefreshedIsAFinding) {
  // Both requests leave in the same frame, so the purchase is sent while the refresh is still
  // unanswered.
  const auto refreshAndBuy = [] {
    client.sendMsg(RefreshShop{1});
    client.sendMsg(BuyShopGoods{1});
  };
  EXPECT_THAT(findingInHub(refreshAndBuy), HasSubstr("sent before the reply to app::RefreshShop"));
}

TEST_F(MonkeyTest, AHubThatMissesItsRunIsAFinding) {
  // The server starts the run, but the client never hears the reply and stays in the hub.
  const auto start = [] { client.sendMsg(EnterMap{4, RunMode::Gate}); };
  EXPECT_THAT(findingAfterUnheard(EnterMapReply::id, start), HasSubstr("the server is on a run"));
}

TEST_F(MonkeyTest, AnUnsettledDismissalIsAFinding) {
  const auto dismiss = [] { client.sendMsg(DismissHallHero{herodatamgr.vahallaHeros.front()->onlyID}); };
  EXPECT_THAT(findingAfterUnheard(DismissalOrTombstone::id, dismiss), HasSubstr("left unsettled"));
}

TEST_F(MonkeyTest, AHubThatDiffersAtRestIsAFinding) {
  // The three faults lie at different depths: a single value, a field of a record, and a text on
  // the screen whose record stays right. They are repeated on every frame in the hub, so an update
  // from the server can't undo them for long.
  const std::pair<std::string, void (*)()> faults[] = {
      {"gems: 0, not", [] { playerdata.roleInfo.basicInfo.yb = 0; }},
      {"app::RoleRecord", [] { playerdata.roleInfo.huizhangID = 0; }},
      {"the name on", [] { onScene<MainLayer>()->view().topBar().text("jiazumingcheng_0").set(""); }},
  };
  // The difference has to follow the headline directly, so it must be the first one listed.
  for (const auto& [difference, fault] : faults)
    EXPECT_THAT(findingInHub(fault), HasSubstr("at rest differs from the server\n  " + difference));
}

TEST_F(MonkeyTest, AHubThatShowsWhatIsPastIsAFinding) {
  bool isPlanted = false;
  const auto fault = timers.every(0, [&] {
    auto* hub = onScene<MainLayer>();
    // The flag is set only once there is a hub, because the left side is checked first. The button
    // is hidden a single time, and the play has to notice that it stays hidden.
    if (hub && !std::exchange(isPlanted, true)) hub->view().topBar().hide("shezhi");
  });
  const Outcome outcome = monkey::play(driver, monkey::Mode::Slow, kHub, 60);
  EXPECT_THAT(outcome.failure, HasSubstr("shezhi: nothing"));
}

TEST_F(MonkeyTest, ARecordThatDiffersAfterTheLoginIsAFinding) {
  // The list is replaced on every frame, so the one that a login brings is overwritten again
  // before the comparison.
  const auto fault = timers.every(0, [] { playerdata.mailList = {std::make_shared<MailInfo>()}; });
  EXPECT_THAT(findingIn(kRun),
              HasSubstr("after the login the client differs from the server\n  app::MailList"));
}

TEST_F(MonkeyTest, AQuestionThatALoginClosesIsAFinding) {
  Subscription deafness;
  const auto fault = timers.every(0, [&deafness] {
    // The loot message is held back from the first frame on the adventure scene. After that
    // deafness is set, so the hold isn't renewed.
    if (!deafness && onScene<Adventure>())
      deafness = client.holdBack([](int id) { return id == LootDrop::id; });
  });
  EXPECT_THAT(findingIn(kFullPack), HasSubstr("the run does not ask again\n  about loot"));
}

TEST_F(MonkeyTest, ARunThatBlocksItsInputIsAFinding) {
  Subscription hold;
  const auto fault = timers.every(0, [&hold] {
    // The new hold is taken before the assignment lets go of the old one, so the input isn't free
    // in between.
    if (auto* adventure = onScene<Adventure>()) hold = adventure->parts().input->hold(Input::Wait);
  });
  // In the first mode a lost message might excuse the wait.
  EXPECT_THAT(findingIn(kRun, monkey::Mode::Slow), HasSubstr("the run hangs"));
}
