/*
 * Checks what the client reports to the phone's host when certain server messages arrive. The
 * fixture connects a recorder to the global host, and a test sets the channel in settings, feeds
 * messages to command.response() and compares the recorded calls.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/Jni/JniUtil.h"
#include "app/Network/messages/Role.h"
#include "app/ext/Command.h"
#include "config/Settings.h"
#include "platform/host/Host.h"

using namespace app;
using testing::ElementsAre;

/// A phone's host that writes down what it is called for.
class HostReportsTest : public testing::Test {
 protected:
  HostReportsTest() {
    host.connect([this](std::string_view method, Host::Arguments arguments, Host::Result) {
      std::string call(method);
      for (const Host::Argument& argument : arguments) {
        call += ' ';
        // An argument holds one of its alternatives, so at most one of the three lines adds text.
        // The call becomes one string, such as "addAttrs #buy_tili_num 1".
        if (const auto* text = std::get_if<std::string>(&argument)) call += *text;
        if (const auto* number = std::get_if<int>(&argument)) call += std::to_string(*number);
        if (const auto* flag = std::get_if<bool>(&argument)) call += *flag ? "true" : "false";
      }
      calls.push_back(call);
      return 0;
    });
    jniutil.init([] {});
  }
  ~HostReportsTest() override {
    jniutil = JniUtil();
    // The recorder captures this fixture, so it has to be disconnected before the fixture is gone.
    host.connect({});
    settings = before_;
  }

  std::vector<std::string> calls;

 private:
  // Initialised before the constructor's body runs and before a test changes the channel, so the
  // destructor can put the old settings back.
  const Settings before_ = settings;
};

TEST_F(HostReportsTest, ARoleIsReportedOnceItHasAHero) {
  settings.CUR_SDK_CHANELL = "quicksdk";
  RoleRecord role{.roleID = 7, .nickName = "林"};
  role.basicInfo.level = 12;
  command.response(role);
  // Without a time stamp the role is not reported. The same record with one produces exactly one
  // call.
  EXPECT_THAT(calls, ElementsAre());
  role.timeStamp = 1'700'000'000;
  command.response(role);
  EXPECT_THAT(calls, ElementsAre("setUserInfo 1 7 12 1700000000 林 false"));
}

TEST_F(HostReportsTest, StatisticsGoToTheOneChannelThatCounts) {
  const auto reports = [] {
    command.response(AnalyticsReport{3, 14});
    command.response(AnalyticsReport{6, 1});
    command.response(AnalyticsReport{4, 1});
  };
  settings.CUR_SDK_CHANELL = "quicksdk";
  reports();
  EXPECT_THAT(calls, ElementsAre());
  settings.CUR_SDK_CHANELL = "tapsdk";
  reports();
  // Of the three reports, number 3 sets an attribute and number 6 adds to one, while number 4
  // leads to no call even on this channel.
  EXPECT_THAT(calls, ElementsAre("updateAttrs #current_gate 14", "addAttrs #buy_tili_num 1"));
}
