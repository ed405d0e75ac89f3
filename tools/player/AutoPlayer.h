#pragma once

#include "tools/session/Seeds.h"

class Session;

namespace platform {
class Driver;
}

namespace player {

struct RunPlan;

/// Plays a run through taps alone, in a session of its own, until the hub comes back. Whenever
/// the run has come to rest with the board in reach, nothing may be left open, and the screen must show what
/// the server holds.
/// The tally counts rooms, taps and comparisons, and what was met (Coverage.h).
Outcome playRun(platform::Driver& driver, const RunPlan& plan, const Watcher& watcher = {});
/// The same for whoever is signed in to a session that goes on, and through the loading screen.
Outcome playRun(platform::Driver& driver, Session& session, const RunPlan& plan, const Watcher& watcher = {});
/// The whole way of a player, without an order to the server to start it: the first frame, consent, login,
/// the hub, the gate that it offers, and the hub again.
Outcome playFromLogin(platform::Driver& driver, const RunPlan& plan, const Watcher& watcher = {});

}  // namespace player
