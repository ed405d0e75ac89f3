#pragma once
#include <cassert>
#include <cstdint>
#include <vector>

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

}  // namespace platform
