/*
 * Counts timers down by the time given to `advance` and calls those that reach zero. The function
 * handed to the Subscription just marks its timer as ended; `advance` skips marked timers and
 * drops them after its pass.
 */
#include "platform/time/Timers.h"

#include <algorithm>

#include "platform/base/Guard.h"

namespace platform {

Timers timers;

struct Timers::Timer {
  double interval;
  double left;
  bool repeats;
  bool ended = false;
  std::function<void()> call;
};

Subscription Timers::every(double seconds, std::function<void()> tick) {
  return add(seconds, true, std::move(tick));
}

Subscription Timers::after(double seconds, std::function<void()> call) {
  return add(seconds, false, std::move(call));
}

Subscription Timers::add(double seconds, bool repeats, std::function<void()> call) {
  auto timer = std::make_shared<Timer>(Timer{seconds, seconds, repeats, false, std::move(call)});
  timers_.push_back(timer);
  return Subscription([weak = std::weak_ptr(timer)] {
    if (auto timer = weak.lock()) timer->ended = true;
  });
}

void Timers::advance(double dt) {
  // A copy, because a call may add timers; these begin to count with the next advance.
  const auto due = timers_;
  for (const auto& timer : due) {
    if (timer->ended) continue;
    // With an interval of 1, 0.2 left and a dt of 0.5 this gives -0.3, and the next wait is 0.7.
    timer->left -= dt;
    if (timer->left > 0) continue;
    timer->ended = !timer->repeats;
    // A late tick shortens the next wait, but never by more than one tick.
    timer->left = std::max(timer->left + timer->interval, 0.0);
    guarded(timer->call);
  }
  std::erase_if(timers_, [](const auto& timer) { return timer->ended; });
}

}  // namespace platform
