#pragma once
#include <cassert>
#include <cstdint>
#include <vector>

/// Chance and time: the two things that a test wants to hold still.
namespace platform {

/// Makes all random numbers of the process follow from `seed`.
void seedRandom(uint64_t seed);
/// A whole number from `low` to `high`, both included, each as likely.
int random(int low, int high);
template <class T>
const T& pick(const std::vector<T>& from) {
  assert(!from.empty());
  return from[random(0, int(from.size()) - 1)];
}

/// The clock in whole seconds since 1970.
int64_t now();
/// Stops the clock at a time. From then on only `stepClock` moves it, as a client without a display does.
void stopClock(int64_t at);
void stepClock(double seconds);

}  // namespace platform
