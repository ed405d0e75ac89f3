#pragma once

#include <deque>
#include <functional>
#include <string>

#include "platform/driver/Driver.h"

namespace player {

/// Sends the automatic player's touches and keys, steps the frames between them, and keeps a log.
class Hand {
 public:
  Hand(platform::Driver& driver, int framesPerSecond) : driver_(driver), frame_(1.0 / framesPerSecond) {}

  void tap(platform::Vec2 point, std::string what);
  /// Two taps with so many frames between them; 0 can happen in play, as touches are read in batches.
  void tapTwice(platform::Vec2 point, int framesBetween, std::string what);
  void drag(platform::Vec2 from, platform::Vec2 to, int frames);
  void press(std::string_view key);
  void wait(double seconds);
  /// Steps until the condition holds; false after `limit` seconds.
  bool waitFor(const std::function<bool()>& condition, double limit);
  void note(std::string line);

  const std::deque<std::string>& log() const { return log_; }
  /// The inputs that are complete.
  int taps() const { return taps_; }
  double seconds() const { return seconds_; }

  /// Called after each frame.
  std::function<void()> onFrame;
  /// Hears each line of the log.
  std::function<void(const std::string&)> onNote;

 private:
  void announce(std::string what);
  void lift(platform::Vec2 point);
  void step();

  platform::Driver& driver_;
  double frame_;
  double seconds_ = 0;
  int taps_ = 0;
  std::deque<std::string> log_;  ///< the last lines
};

}  // namespace player
