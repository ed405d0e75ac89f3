#pragma once
#include <gmock/gmock.h>

#include <algorithm>
#include <utility>

#include "app/Common/Config/Config.h"
#include "app/Data/FirstData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/ext/Command.h"
#include "platform/files/Files.h"
#include "platform/files/StandInArt.h"
#include "platform/time/Timers.h"
#include "tests/ServicesFolder.h"
#include "tests/support/ScreenTest.h"

/// Dialogs on an empty scene, on a device that remembers nothing. The sheets whose numbers the tests work out
/// lie in configs beside this file; all others are the shipped ones.
class DlgsTest : public ScreenTest {
 protected:
  static void SetUpTestSuite() {
    const app::Files before = std::exchange(app::files, {});
    app::files.searchLast("tests/Dlgs/");
    app::files.searchLast("res/");
    app::config = app::Config();
    app::config.startParse([](app::Config::Load, const std::string&) {});
    const auto load = app::config.startParseConfig([](int) {}, [](app::Config::Load, const std::string&) {});
    for (int sheet = 0; sheet < app::Config::maxIndex; ++sheet) app::timers.advance(0.01);
    app::files = before;
    app::initData();
  }
  static void TearDownTestSuite() { app::config = app::Config(); }

  DlgsTest() {
    app::files = app::Files();
    app::files.searchLast("res/");
    app::searchStandInArt();
    app::files.setWritableFolder(folder_.path());
    restartDevice();
    app::clearAccountData();
  }
  ~DlgsTest() override {
    driver.reset();
    app::clearAccountData();
    app::files = before_;
  }

  /// Whatever was not stored is forgotten.
  static void restartDevice() {
    app::userdefault = app::UserDefault();
    app::userdefault.init();
  }
  /// A message as the network brings it.
  template <class Message>
  static void server(const Message& message) {
    app::command.receive(Message::id, platform::Codec<Message>::write(message));
  }
  static int openDialogs() {
    return std::ranges::count(app::stage.scene().children(), app::BaseDlg::kOrder,
                              [](const auto& node) { return node->order(); });
  }

 private:
  const app::Files before_ = app::files;
  const OwnFolder folder_;
};
