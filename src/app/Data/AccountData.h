#pragma once
#include "app/app.h"

// Start and reset of the player's data: `playerdata`, `herodatamgr`, `armdatamgr`, `bagdata`,
// `unlockTianfuMgr`.
namespace app {

/// From now on the data follow every push, ahead of all screens. A second call does nothing.
void initData();

/// Forgets everything about the last account, the selected map too. Call it as soon as a login has been
/// accepted, before the first scene is chosen and before anything of the new account arrives.
void clearAccountData();

}  // namespace app
