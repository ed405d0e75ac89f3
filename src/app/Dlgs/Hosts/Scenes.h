#pragma once
#include <functional>

// The changes of scene that dialogs ask for. The scenes lie above the dialogs, so the start-up sets these.
// Each replaces the running scene at once, with every dialog on it.

namespace app {

/// Enters the run that the player's record holds.
extern std::function<void()> enterRun;
/// Enters the replay of the arena fight that the server has just decided.
extern std::function<void()> enterArenaFight;
/// Returns to the hub from a run or a fight.
extern std::function<void()> enterHub;

}  // namespace app
