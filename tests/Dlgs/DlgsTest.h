#pragma once
#include <gmock/gmock.h>

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Data/AccountData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/files/Files.h"
#include "platform/files/StandInArt.h"
#include "tests/support/GameData.h"
#include "tests/support/ScreenTest.h"
#include "tools/OwnFolder.h"

/// Dialogs on an empty scene, on a device that remembers nothing, with the sheets in configs beside this
/// file.
class DlgsTest : public ScreenTest {
 protected:
  static void SetUpTestSuite() {
    loadSheets("tests/Dlgs/");
    app::initData();
  }
  static void TearDownTestSuite() { app::config = app::Config(); }

  DlgsTest() {
    app::files.searchLast("res/");
    app::searchStandInArt();
    restartDevice();
    app::clearAccountData();
  }
  ~DlgsTest() override {
    driver.reset();
    app::clearAccountData();
  }

  /// Whatever was not stored is forgotten.
  static void restartDevice() {
    app::userdefault = app::UserDefault();
    app::userdefault.init();
  }
  static int openDialogs() {
    return std::ranges::count(app::stage.scene().children(), app::BaseDlg::kOrder,
                              [](const auto& node) { return node->order(); });
  }

 private:
  const OwnFolder folder_;
};
