#pragma once
#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <random>
#include <utility>
#include <vector>

namespace practice::run {

/// All chance in a run. It avoids the standard distributions, so that a seed gives the same run everywhere.
class Dice {
 public:
  Dice() = default;
  explicit Dice(uint32_t seed) : engine_(seed) {}

  /// From `low` to `high`, both included.
  int roll(int low, int high) { return low + int(engine_() % uint32_t(high - low + 1)); }
  bool chance(int percent) { return roll(1, 100) <= percent; }

  /// One of a list that is not empty.
  template <class List>
  auto pick(const List& list) {
    return *(std::begin(list) + roll(0, int(std::size(list)) - 1));
  }
  template <class T>
  T pick(std::initializer_list<T> list) {
    return pick<std::initializer_list<T>>(list);
  }

  template <class T>
  std::vector<T> shuffled(std::vector<T> list) {
    for (int last = int(list.size()) - 1; last > 0; --last) std::swap(list[last], list[roll(0, last)]);
    return list;
  }
  /// So many different entries, or all that there are.
  template <class T>
  std::vector<T> some(std::vector<T> list, int count) {
    list = shuffled(std::move(list));
    if (int(list.size()) > count) list.resize(count);
    return list;
  }

 private:
  std::mt19937 engine_;
};

}  // namespace practice::run
