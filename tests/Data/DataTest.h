#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

#include "app/Common/Config/Config.h"
#include "app/Common/Constants.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/FirstData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/ext/Command.h"
#include "platform/files/Files.h"
#include "platform/time/Timers.h"

/// The player's data with nobody signed in. The sheets behind the hand-worked figures lie in configs beside
/// this file, so that nobody who balances the game breaks them; all others are the shipped ones.
class DataTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    const app::Files before = app::files;
    app::files = app::Files();
    app::files.searchLast(SOURCE_DIR "/tests/Data/");
    app::files.searchLast(SOURCE_DIR "/res/");
    std::string end;
    app::config = app::Config();
    app::config.startParse([](app::Config::Load, const std::string&) {});
    const auto load = app::config.startParseConfig(
        [](int) {}, [&](app::Config::Load, const std::string& file) { end = file; });
    for (int sheet = 0; sheet < app::Config::maxIndex; ++sheet) app::timers.advance(0.01);
    ASSERT_EQ(end, "") << "the sheets don't load";
    app::files = before;
    app::initData();
  }
  static void TearDownTestSuite() { app::config = app::Config(); }

  DataTest() { app::clearAccountData(); }
  ~DataTest() override { app::clearAccountData(); }

  /// A message as the network brings it: the data get records of their own, not those of the test.
  template <class Message>
  static void server(const Message& message) {
    app::command.receive(Message::id, platform::Codec<Message>::write(message));
  }
};
