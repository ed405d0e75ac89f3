#pragma once
#include <gtest/gtest.h>

#include <map>

#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "practice/Server.h"

/// Expects the client's gold, gems and warehouse to equal those of the account at the practice server.
inline void expectSameHoldings(practice::Server& server) {
  const practice::Account& account = *server.playing()->account;
  EXPECT_EQ(app::playerdata.roleInfo.basicInfo.money, account.role.basicInfo.money);
  EXPECT_EQ(app::playerdata.roleInfo.basicInfo.yb, account.role.basicInfo.yb);
  std::map<int, int> here, there;
  for (const auto& [place, stack] : app::bagdata.items) here[stack->itemID] += stack->itemNum;
  for (const auto& [place, stack] : account.warehouse.itemProps) there[stack->itemID] += stack->itemNum;
  EXPECT_EQ(here, there);
}
