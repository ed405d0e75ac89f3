/*
 * Tests a login in which the phone's host names the account instead of the player typing it. The
 * fixture starts the client against the practice server and accepts the terms, and host.report()
 * then plays the host's answers.
 */
#include "app/Data/PlayerData.h"
#include "config/Settings.h"
#include "platform/host/Host.h"
#include "tests/support/PracticePlay.h"

using namespace app;

/// The client on a phone whose host knows the account.
class HostLoginTest : public PracticePlay {
 protected:
  HostLoginTest() {
    // Connected before the client starts, so calls made during the start are recorded as well.
    host.connect([this](std::string_view method, Host::Arguments, Host::Result) {
      calls.emplace_back(method);
      return 0;
    });
    Settings start = buildSettings();
    start.CUR_SDK_CHANELL = "quicksdk";
    start.loginServer = server.endpoint();
    startUp(start);
    waitFor("tongyi");
    tap("tongyi");
    waitFor("queren");
  }
  ~HostLoginTest() override {
    // Ends the recorder's hold on this object before its members are destroyed.
    host.connect({});
    settings = before_;
  }

  std::vector<std::string> calls;

 private:
  const Settings before_ = settings;
};

TEST_F(HostLoginTest, TheHostNamesTheAccountAndMayChangeItWhileItLoads) {
  EXPECT_FALSE(sees("zhanghao")) << "nobody has to type";
  tap("queren");
  EXPECT_THAT(calls, testing::ElementsAre("onLogin"));
  host.report("onHostLoginResult", "error:cancelled");
  // The button may have been there all along, so the error gets time to take effect before the
  // check.
  wait(0.5);
  EXPECT_TRUE(sees("queren")) << "the player may try again";

  host.report("onHostLoginResult", "ok:linhai:shop");
  waitFor("jindu_shuzi");
  // Arrives while the first account is still loading. The family and the nickname in the hub have
  // to be those of the second.
  host.report("onHostSwitchAccount", "xinren");
  waitFor("hubUI");
  EXPECT_EQ(textOf("jiazumingcheng_0"), "xinren家族");
  EXPECT_EQ(playerdata.roleInfo.nickName, "xinren");
}

TEST_F(HostLoginTest, ASilentServerGivesATipAsOnTheDirectRoad) {
  order("lose 100");
  host.report("onHostLoginResult", "ok:linhai:shop");
  waitForText("服务器没有响应");
}

TEST_F(HostLoginTest, ASecondAnswerLeavesThePlayerInTheGame) {
  host.report("onHostLoginResult", "ok:linhai:shop");
  waitFor("hubUI");
  wait(1);
  // The same answer once more, now from inside the hub. It must not start another login, so the
  // server still has to count the player as playing after the wait.
  host.report("onHostLoginResult", "ok:linhai:shop");
  wait(1);
  EXPECT_TRUE(server.playing());
}
