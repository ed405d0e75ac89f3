/*
 * Every input is announced in the log, sent to the window and followed by at least one frame. Time
 * passes only in step(), by a fixed length per frame, so seconds() is played time and not real
 * time.
 */
#include "tools/player/Hand.h"

#include <utility>

#include "platform/base/Concat.h"

namespace player {

using namespace platform;

constexpr size_t kRememberedLines = 16;

void Hand::tap(Vec2 point, std::string what) {
  announce(std::move(what));
  driver_.window().touchDown(point);
  step();
  lift(point);
  step();
}

// With 0 frames between, the first down and up and the second down all reach the window before the
// next frame.
void Hand::tapTwice(Vec2 point, int framesBetween, std::string what) {
  announce(what);
  driver_.window().touchDown(point);
  lift(point);
  for (int frame = 0; frame < framesBetween; ++frame) step();
  tap(point, "again " + what);
}

void Hand::drag(Vec2 from, Vec2 to, int frames) {
  announce(concat("drag from ", int(from.x), ",", int(from.y), " to ", int(to.x), ",", int(to.y)));
  driver_.window().touchDown(from);
  for (int frame = 1; frame <= frames; ++frame) {
    step();
    // At frame 5 of 10 the finger is halfway; the last move lands on `to` itself.
    driver_.window().touchMove(from + (to - from) * (double(frame) / frames));
  }
  lift(to);
  step();
}

void Hand::press(std::string_view key) {
  announce(concat("the key ", key));
  ++taps_;
  driver_.window().key(key);
  step();
}

void Hand::wait(double seconds) {
  waitFor([] { return false; }, seconds);
}

bool Hand::waitFor(const std::function<bool()>& condition, double limit) {
  // The condition is tested before the limit, so one that already holds costs no frame.
  for (const double end = seconds_ + limit; !condition(); step())
    if (seconds_ > end) return false;
  return true;
}

void Hand::note(std::string line) {
  if (onNote) onNote(line);
  log_.push_back(std::move(line));
  if (log_.size() > kRememberedLines) log_.pop_front();
}

void Hand::announce(std::string what) {
  const int tenths = int(seconds_ * 10);
  note(concat("tap ", taps_ + 1, " at ", tenths / 10, ".", tenths % 10, " s: ", what));
}

void Hand::lift(Vec2 point) {
  ++taps_;
  driver_.window().touchUp(point);
}

void Hand::step() {
  driver_.window().step(frame_);
  seconds_ += frame_;
  if (onFrame) onFrame();
}

}  // namespace player
