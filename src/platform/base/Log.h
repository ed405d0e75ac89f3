#pragma once
#include <string_view>

namespace platform {

/// Diagnostics on the console; the player never sees them.
void print(std::string_view line);
/// The same for normal events; shown only at the highest verbosity.
void printDetail(std::string_view line);

/// How much reaches the console: 0 nothing, 1 what `print` says, 2 the details, too.
void setVerbosity(int level);

}  // namespace platform
