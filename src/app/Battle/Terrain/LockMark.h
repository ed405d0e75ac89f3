#pragma once
#include "app/app.h"
#include "platform/scene/Node.h"

namespace platform {
class Effect;
}

namespace app {

/// From 0.1 to `tenths` tenths of a second, so that marks put up together do not move in step.
double staggeredDelay(int tenths = 5);

/// The mark on a guarded tile: it opens after a moment, rests, and removes itself once it has closed.
class LockMark : public Node {
 public:
  LockMark();

  void close();
  bool isClosing() const { return closing_; }

 private:
  Effect& display_;
  Running opening_;
  bool closing_ = false;
};

}  // namespace app
