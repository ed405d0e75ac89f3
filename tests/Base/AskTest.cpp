/*
 * Checks what ask() does between a request and its reply: it holds touches back, dims the tapped
 * button, refuses a second request of the kind and passes the reply on. The tests answer by hand
 * with server() and let time pass with wait(), so the order of these calls decides what is tested.
 * The fixture lays a node over the whole stage, whose clicks tell whether touches get through.
 */
#include "app/Base/Ask.h"
#include "app/Base/Screen.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Network/messages/Shop.h"
#include "platform/widgets/Button.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

class AskTest : public GameTest {
 protected:
  AskTest() {
    Node& button = stage.scene().adopt(make<Node>(), BaseDlg::kOrder);
    button.setSize(stage.size()).onClick([this] { ++taps_; });
  }

  bool touchesArrive() {
    taps_ = 0;
    tapBeside();
    return taps_ > 0;
  }

 private:
  int taps_ = 0;
};

TEST_F(AskTest, TheScreenIsShieldedUntilTheReply) {
  ask(RefreshShop{1});
  wait(3);
  EXPECT_FALSE(touchesArrive());
  server(RefreshShopResult{RefreshShopOutcome::LacksGems});
  EXPECT_TRUE(touchesArrive());
  EXPECT_TRUE(ask(RefreshShop{1}));
}

TEST_F(AskTest, TheTappedButtonIsDimUntilTheReply) {
  // One order above the fixture's node, which covers the stage and would otherwise take the tap.
  Node& button = stage.scene().adopt(make<Button>(), BaseDlg::kOrder + 1);
  button.setSize({50, 50}).onClick([] { ask(RefreshShop{1}); });
  tapBeside();
  EXPECT_NE(button.tint(), Color{});
  server(RefreshShopResult{RefreshShopOutcome::LacksGems});
  EXPECT_EQ(button.tint(), Color{});
}

TEST_F(AskTest, ADoubleTapAsksOnceButALaterTapCounts) {
  // A claimed row leaves, and the next one moves into its place.
  Node& list = stage.scene().adopt(make<Node>(), BaseDlg::kOrder + 1);
  std::function<void()> addRow = [&] {
    list.removeChildren();
    list.add<Button>().setSize({50, 50}).onClick([&] {
      // The reply comes within the click, so no open request is left to stop the second tap; only
      // the pause between the taps decides.
      ask(RefreshShop{1});
      server(RefreshShopResult{RefreshShopOutcome::Done});
      addRow();
    });
  };
  addRow();
  const auto asksTwice = [&](double pause) {
    forgetHistory();
    tapBeside();
    wait(pause);
    tapBeside();
    wait(1);
    return sent<RefreshShop>().size() == 2;
  };
  for (const double speed : {1, 2}) {
    stage.setSpeed(speed);
    EXPECT_FALSE(asksTwice(0.1));
    EXPECT_TRUE(asksTwice(0.15));
  }
}

TEST_F(AskTest, AfterFiveSecondsOnlyTheTouchesComeBack) {
  stage.setSpeed(2);
  ask(RefreshShop{1});
  wait(4.5);
  EXPECT_FALSE(touchesArrive());
  // 4.5 + 0.6 = 5.1 seconds, just past the five. The request itself stays open, which is why the
  // ask for another tab is refused and only one is sent.
  wait(0.6);
  EXPECT_TRUE(touchesArrive());
  EXPECT_FALSE(ask(RefreshShop{2}));
  EXPECT_EQ(sent<RefreshShop>().size(), 1u);
}

TEST_F(AskTest, ALostConnectionEndsTheWait) {
  ask(RefreshShop{1});
  order("cut");
  wait(0.3);
  EXPECT_TRUE(showsDisconnectionNotice());
  EXPECT_FALSE(pendingRequests.has<RefreshShop>());
}

TEST_F(AskTest, ANoticeCanBeAnsweredThroughTheShield) {
  ask(RefreshShop{1});
  showDisconnectionNotice();
  wait(0.3);
  tap("queding2");
  EXPECT_FALSE(showsDisconnectionNotice());
}

TEST_F(AskTest, AnAskerHearsItsOwnReplyOnceAndMayAskAgainFromIt) {
  std::vector<int> heard;
  Node& asker = stage.scene().add<Node>();
  ask(RefreshShop{1}, asker, [&](const RefreshShopResult& reply) {
    heard.push_back(int(reply.result));
    ask(RefreshShop{2}, asker,
        [&](const RefreshShopResult& reply) { heard.push_back(10 + int(reply.result)); });
  });
  // Reply 1 goes to the first handler, which asks again; reply 2 reaches the second one as 10 + 2
  // = 12; reply 3 finds no request and is told to neither.
  for (int result : {1, 2, 3}) server(RefreshShopResult{RefreshShopOutcome{result}});
  EXPECT_THAT(heard, testing::ElementsAre(1, 12));
}

TEST_F(AskTest, AScreenHearsWhatAnotherHasAskedButNothingUnasked) {
  struct Other : Screen<Node> {
    using Screen::onAnswer;
  };
  std::vector<int> tabs;
  stage.scene().add<Other>().onAnswer<RefreshShop>(
      [&](const RefreshShop& request, const auto&) { tabs.push_back(request.tab); });
  Node& asker = stage.scene().add<Node>();
  ask(RefreshShop{2}, asker, [](const RefreshShopResult&) { ADD_FAILURE() << "a removed asker was told"; });
  asker.remove();
  // The first reply answers the request for tab 2, which the screen hears although the asker is
  // gone. The second has no request left to go with, so the screen hears nothing more.
  server(RefreshShopResult{RefreshShopOutcome::Done});
  server(RefreshShopResult{RefreshShopOutcome::Done});
  EXPECT_THAT(tabs, testing::ElementsAre(2));
}

}  // namespace
