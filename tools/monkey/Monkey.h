#pragma once

#include <cstdint>
#include <string_view>

#include "tools/session/Seeds.h"

namespace monkey {

enum class Mode {
  Mishaps,  ///< messages come late, twice or never
  Slow,     ///< every message is 1 to 3 s late, and none is lost or doubled
  Hostile,  ///< messages are well-formed, with hostile values
};

/// Names in the tally that begin so go on with a class: of a dialog or a paid request, of a request whose
/// reply the player did not wait for, and of a message that was heard.
inline constexpr std::string_view kMet = "met ", kHurried = "hurried ", kForged = "forged ";

/// Starts the client on a fresh device and uses it at random for so many seconds of its own clock, with the
/// connection cut now and then. A finding is a caught error, missing content, a screen without a way on,
/// something paid twice or sent too early, a hub at rest that differs from the server or from the same one
/// built anew, or a login after a cut that fails or shows something other than the server holds.
Outcome play(platform::Driver& driver, Mode mode, uint32_t seed, double seconds, const Watcher& watcher = {});

}  // namespace monkey
