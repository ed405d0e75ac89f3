#pragma once
#include <cstdint>

namespace platform {

/// The clock in whole seconds since 1970.
int64_t now();
/// Stops the clock at a time. From then on only `stepClock` moves it. For the headless client.
void stopClock(int64_t at);
void stepClock(double seconds);

}  // namespace platform
