#pragma once
#include <string>
#include <vector>

namespace platform {

/// Reports a mismatch between code and content that the program survives: a missing widget, picture,
/// animation, sound or text, or an error in a layout file. Each fault is printed once.
void reportFault(std::string fault);

/// The faults reported since the last call. Each fails the test in which it occurs, unless that test takes
/// it first.
std::vector<std::string> takeFaults();

}  // namespace platform
