#pragma once
#include <string>
#include <vector>

namespace platform {

/// Where this thread last threw an error, as "function (file:line)", the innermost call first.
/// Empty where the compiler brings no means to tell.
std::vector<std::string> traceOfLastThrow();

/// The name of a function or class as the source has it, from the one that the compiler gave it.
std::string readableName(const char* compiled);

}  // namespace platform
