#pragma once
#include <string_view>

namespace platform {

/// Diagnostics on the console; the player never sees them.
void print(std::string_view line);

}  // namespace platform
