/*
 * Reads the system clock until `stopClock` stores a time; from then on `now` cuts that stored
 * double to whole seconds, so steps shorter than a second add up.
 */
#include "platform/base/Clock.h"

#include <chrono>
#include <optional>

namespace platform {

static std::optional<double> stoppedAt;

int64_t now() {
  if (stoppedAt) return int64_t(*stoppedAt);
  return std::chrono::duration_cast<std::chrono::seconds>(std::chrono::system_clock::now().time_since_epoch())
      .count();
}

void stopClock(int64_t at) {
  stoppedAt = double(at);
}

void stepClock(double seconds) {
  if (stoppedAt) *stoppedAt += seconds;
}

}  // namespace platform
