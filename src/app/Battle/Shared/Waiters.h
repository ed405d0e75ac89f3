#pragma once
#include <functional>
#include <ranges>
#include <utility>
#include <vector>

#include "app/app.h"
#include "platform/scene/Task.h"

namespace app {

/// Those who wait for one thing: a figure's animation with all that it replaced, or a free hero.
class Waiters {
 public:
  /// Ends when they are woken next.
  Task wait() {
    Task woken;
    waiting_.push_back(woken.done());
    return woken;
  }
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
