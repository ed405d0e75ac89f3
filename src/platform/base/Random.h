#pragma once
#include <cstdint>
#include <vector>

namespace platform {

/// The process's random numbers. Tests seed them.
void seedRandom(uint64_t seed);
/// A whole number from `low` to `high`, both included, each as likely.
int random(int low, int high);
/// 0 up to, but not including, 1.
double random();
template <class T>
const T& pick(const std::vector<T>& from) {
  return from[random(0, static_cast<int>(from.size()) - 1)];
}

/// The clock in whole seconds since 1970. Tests may set it.
int64_t now();

}  // namespace platform
