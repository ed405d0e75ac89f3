#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "platform/base/Subscription.h"

namespace platform {

/// Process-wide timers on the frame loop that belong to no node. A node's own timers are `Node::after` and
/// `Node::every`; take these only for work that must outlive every scene.
class Timers {
 public:
  /// Calls every `seconds`, at most once a frame: a slow frame is not caught up with.
  Subscription every(double seconds, std::function<void()> tick);

  /// One frame of `dt` seconds. Timers that end or start meanwhile do so at once, new ones tick from the next
  /// frame.
  void advance(double dt);

 private:
  struct Timer;

  std::vector<std::shared_ptr<Timer>> timers_;
};

extern Timers timers;

}  // namespace platform
