#pragma once
#include <gmock/gmock.h>

#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"

/// A test of a screen on which the hub's player claims something.
class ClaimTest : public HubTest {
 protected:
  static constexpr std::string_view kRewardGrid = "gongxihuode3UI";

  void open(app::HubPlace place) {
    arrive();
    hub->open(place);
    wait(0.3);
  }

  void dismiss(std::string_view popUp = kRewardGrid) {
    waitFor(popUp);
    wait(1);
    driver.tap(platform::Vec2{10, 10});
    EXPECT_FALSE(sees(popUp));
  }

  bool isLit(std::string_view holder) { return HubTest::isLit({app::HubArea::TopBar, holder}); }
};
