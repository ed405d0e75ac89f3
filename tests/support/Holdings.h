#pragma once
#include <gmock/gmock.h>

#include "practice/Server.h"
#include "tools/session/Holdings.h"

/// Expects the client's gold, gems and warehouse to equal those of the account at the practice server.
inline void expectSameHoldings(practice::Server& server) {
  EXPECT_THAT(differencesInHoldings(*server.playing()->account), testing::IsEmpty());
}
