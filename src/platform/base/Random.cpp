/*
 * Draws from one generator for the process, seeded by the system until `seedRandom` restarts its
 * sequence.
 */
#include "platform/base/Random.h"

#include <random>

namespace platform {

static std::mt19937_64& generator() {
  static std::mt19937_64 numbers{std::random_device{}()};
  return numbers;
}

void seedRandom(uint64_t seed) {
  generator().seed(seed);
}

// `low` must not exceed `high`; the distribution is undefined otherwise.
int random(int low, int high) {
  return std::uniform_int_distribution(low, high)(generator());
}

}  // namespace platform
