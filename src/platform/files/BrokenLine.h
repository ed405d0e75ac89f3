#pragma once
#include <string_view>

namespace platform {

/// The line of a JSON text where it stops being one, counted from 1; 0 if all is well.
int findBrokenLine(std::string_view json);

}  // namespace platform
