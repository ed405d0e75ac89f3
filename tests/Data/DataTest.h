#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/Common/Config/Config.h"
#include "app/Data/AccountData.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "tests/support/GameData.h"

/// The player's data with nobody signed in, and the sheets in configs beside this file.
class DataTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    loadSheets("tests/Data/");
    app::initData();
  }
  static void TearDownTestSuite() { app::config = app::Config(); }

  DataTest() { app::clearAccountData(); }
  ~DataTest() override { app::clearAccountData(); }
};
