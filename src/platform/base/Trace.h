#pragma once
#include <string>
#include <vector>

namespace platform {

/// Where this thread last threw an error, as "function (file:line)", the innermost call first.
/// Empty in a build without the tracing library.
std::vector<std::string> traceOfLastThrow();

/// Demangles the name of a function or class.
std::string readableName(const char* compiled);

}  // namespace platform
