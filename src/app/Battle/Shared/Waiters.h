#pragma once
#include <functional>
#include <ranges>
#include <utility>
#include <vector>

namespace app {

/// Those who wait for one thing: a figure's animation with all that it replaced, or a free hero.
class Waiters {
 public:
  void add(std::function<void()> wake) { waiting_.push_back(std::move(wake)); }
  bool empty() const { return waiting_.empty(); }

  /// Wakes the latest first. Whoever is woken may start the next one and wait again.
  void wakeAll() {
    const auto waiting = std::exchange(waiting_, {});
    for (const auto& wake : waiting | std::views::reverse) wake();
  }

 private:
  std::vector<std::function<void()>> waiting_;
};

}  // namespace app
