#include "tools/player/Hand.h"

#include <utility>

#include "platform/base/Concat.h"

namespace player {

using namespace platform;

constexpr size_t kRememberedLines = 16;

void Hand::tap(Vec2 point, std::string what) {
  note(concat("tap ", ++taps_, " at ", int(seconds_ * 10) / 10, ".", int(seconds_ * 10) % 10, " s: ", what));
  driver_.window().touchDown(point);
  step();
  driver_.window().touchUp(point);
  step();
}

bool Hand::waitFor(const std::function<bool()>& condition, double limit) {
  for (const double end = seconds_ + limit; !condition(); step())
    if (seconds_ > end) return false;
  return true;
}

void Hand::note(std::string line) {
  if (onNote) onNote(line);
  log_.push_back(std::move(line));
  if (log_.size() > kRememberedLines) log_.pop_front();
}

void Hand::step() {
  driver_.window().step(frame_);
  seconds_ += frame_;
  if (onFrame) onFrame();
}

}  // namespace player
