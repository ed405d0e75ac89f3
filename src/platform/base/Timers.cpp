/*
 * Counts each timer down by the frame's time and runs its tick through `guarded`. Ending a
 * subscription only marks the timer; `advance` removes it after its loop.
 */
#include "platform/base/Timers.h"

#include <algorithm>

#include "platform/base/Guard.h"

namespace platform {

Timers timers;

struct Timers::Timer {
  double interval;
  double left;
  bool ended = false;
  std::function<void()> tick;
};

Subscription Timers::every(double seconds, std::function<void()> tick) {
  auto timer = std::make_shared<Timer>(Timer{seconds, seconds, false, std::move(tick)});
  timers_.push_back(timer);
  // Held weakly, so a subscription may outlive its timer.
  return Subscription([weak = std::weak_ptr(timer)] {
    if (auto timer = weak.lock()) timer->ended = true;
  });
}

void Timers::advance(double dt) {
  // A copy, because a tick may add timers and so move the elements of `timers_`.
  const auto due = timers_;
  for (const auto& timer : due) {
    if (timer->ended) continue;
    // With an interval of 1 and 0.1 left, a frame of 0.3 leaves -0.2: it ticks, and the next wait
    // is 0.8.
    timer->left -= dt;
    if (timer->left > 0) continue;
    // A late tick shortens the next wait, but never by more than one tick.
    timer->left = std::max(timer->left + timer->interval, 0.0);
    guarded(timer->tick);
  }
  std::erase_if(timers_, [](const auto& timer) { return timer->ended; });
}

}  // namespace platform
