#pragma once
#include <initializer_list>

#include "app/Data/PlayerData.h"

// Which tutorial steps the signed-in player has seen. Only the client's record changes.

/// Marks every step as seen.
inline void passTutorial() {
  constexpr int kSteps = 100;
  app::playerdata.roleInfo.yindaoFlags.assign(kSteps, 1);
}

/// Marks these steps as still to come.
inline void leavePending(std::initializer_list<int> steps) {
  for (const int step : steps) app::playerdata.setYindaoFlag(step, 0);
}
