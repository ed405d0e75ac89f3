#pragma once
#include <utility>

namespace platform {

/// Prints the error that is being handled, with the trace of where it was thrown; `guarded` calls it.
void reportError();

/// Runs a callback of the game. An error in it is printed with its trace, and the frame loop goes on.
/// Every listener, timer tick, touch and timed call passes through here. Answers whether it ran through.
template <class Callback>
bool guarded(Callback&& callback) {
  try {
    std::forward<Callback>(callback)();
    return true;
  } catch (...) {
    reportError();
    return false;
  }
}

/// How many errors were caught since the last call. Each one fails the test in which it happens, unless
/// that test asks here first.
int takeErrorCount();

}  // namespace platform
