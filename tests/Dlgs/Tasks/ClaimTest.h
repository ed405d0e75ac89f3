#pragma once
#include <gmock/gmock.h>

#include "app/Data/BagData.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "tests/Main/HubTest.h"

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

  void expectHoldingsOfTheServer() {
    const practice::Account& account = *session.server().accounts.find("linhai");
    EXPECT_EQ(app::playerdata.roleInfo.basicInfo.money, account.role.basicInfo.money);
    EXPECT_EQ(app::playerdata.roleInfo.basicInfo.yb, account.role.basicInfo.yb);
    for (const auto& [place, stack] : account.warehouse.itemProps)
      EXPECT_EQ(app::bagdata.getItemNum(stack->itemID),
                practice::owned(account, practice::item(stack->itemID)));
  }
};
