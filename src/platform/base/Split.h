#pragma once
#include <string_view>
#include <vector>

namespace platform {

/// The parts of a text between its separators; a text without any is one part.
std::vector<std::string_view> split(std::string_view text, char separator);

}  // namespace platform
