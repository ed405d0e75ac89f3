#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "tools/player/Coverage.h"

class Session;

namespace platform {
class Driver;
}

namespace player {

struct RunPlan;

/// How a run went.
struct Outcome {
  /// The first hang, error or difference, with the last taps; empty when there was none.
  std::string failure;
  Coverage met;
  bool survived = false;
  int rooms = 0;
  int taps = 0;
  int comparisons = 0;
  double seconds = 0;  ///< on the player's clock
};

/// For whoever wants to follow a run.
struct Watcher {
  std::function<void(const std::string&)> onAction = {};
  std::function<void()> onFrame = {};
  /// The screen still stands as it did when the run failed.
  std::function<void()> onFailure = {};
};

/// Plays the run of a seed through taps alone, in a session of its own, until the hub comes back. Whenever
/// the run has come to rest with the board in reach, nothing may be left open, and the screen must show what
/// the server holds.
Outcome playRun(platform::Driver& driver, uint32_t seed, const Watcher& watcher = {});
/// The same for whoever is signed in to a session that goes on, and through the loading screen.
Outcome playRun(platform::Driver& driver, Session& session, const RunPlan& plan, const Watcher& watcher = {});
/// The whole way of a player, without an order to the server to start it: the first frame, consent, login,
/// the hub, the gate that it offers, and the hub again.
Outcome playFromLogin(platform::Driver& driver, uint32_t seed, const Watcher& watcher = {});

}  // namespace player
