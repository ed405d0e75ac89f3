#include "platform/base/Random.h"

#include <chrono>
#include <optional>
#include <random>

namespace platform {

static std::mt19937_64& generator() {
  static std::mt19937_64 numbers{std::random_device{}()};
  return numbers;
}

void seedRandom(uint64_t seed) {
  generator().seed(seed);
}

int random(int low, int high) {
  return std::uniform_int_distribution(low, high)(generator());
}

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
