#pragma once
#include <functional>

namespace platform {

/// Runs a callback of the game. An error in it is printed with its trace, and the frame loop goes on.
/// Every listener, timer tick, touch and timed call passes through here. Answers whether it ran through.
bool guarded(const std::function<void()>& callback);

}  // namespace platform
