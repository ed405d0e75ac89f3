#pragma once
#include <functional>
#include <type_traits>
#include <utility>

namespace platform {

/// Prints the error that is being handled, with the trace of where it was thrown; `guarded` calls it.
void reportError();

/// Runs a callback of the game. An error in it is printed with its trace, and the frame loop goes on.
/// Every listener, timer tick, touch and timed call passes through here. Returns false if it threw.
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

/// Calls a handler, if there is one, guarded. It may be replaced while it runs, so what runs is a copy.
template <class... Arguments>
void tell(std::function<void(Arguments...)> handler, std::type_identity_t<Arguments>... arguments) {
  if (handler) guarded([&] { handler(arguments...); });
}

/// How many errors were caught since the last call. Each one fails the test in which it happens, unless
/// that test asks here first.
int takeErrorCount();

}  // namespace platform
