#pragma once

#include <string>
#include <vector>

#include "tools/session/Seeds.h"

namespace app {
class Config;
}

namespace player {

/// A name in a tally that begins so goes on with the class of a dialog or with a kind: "met aim 14".
inline constexpr std::string_view kMet = "met ";

/// The kinds of rooms, aims and monster skills in the sheets that runs have not met, as "aim 14".
std::vector<std::string> kindsNotMet(const Tally& tally, const app::Config& sheets);

}  // namespace player
