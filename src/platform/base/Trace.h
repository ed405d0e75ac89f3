#pragma once
#include <string>
#include <vector>

namespace platform {

/// Where this thread last threw an error, as "function (file:line)", the innermost call first.
/// Empty where the compiler brings no means to tell.
std::vector<std::string> traceOfLastThrow();

}  // namespace platform
