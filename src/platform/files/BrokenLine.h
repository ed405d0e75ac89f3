#pragma once
#include <string>
#include <string_view>

namespace platform {

/// The line of the first syntax error in a JSON text, counted from 1; 0 if there is none.
int findBrokenLine(std::string_view json);

/// Reports the fault of a JSON file that is missing or unusable, with the line at which its text breaks.
void reportUnreadable(const std::string& file, std::string_view text);

}  // namespace platform
