#pragma once
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "bench/Cost.h"
#include "platform/driver/Window.h"

constexpr double kFrame = 1.0 / 60;

inline double median(std::vector<double> values) {
  std::ranges::nth_element(values, values.begin() + values.size() / 2);
  return values[values.size() / 2];
}

/// A line of the system's report on this process: "VmRSS:" is the resident memory, "VmHWM:" its peak.
inline double megabytesInUse(std::string_view field = "VmRSS:") {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);)
    if (line.starts_with(field)) return std::atof(line.c_str() + field.size()) / 1024;
  return 0;
}

/// Draws until all glyphs and pictures of the screen are there.
inline void drawAll(platform::Window& window) {
  do {
    window.draw();
    window.finish();
  } while (window.outdated());
}

/// Draws frames and keeps what they cost. Without a display the processor also does the work of the graphics,
/// so each frame's draw calls are submitted a second time: what that takes is not the client's own work.
class FrameMeter {
 public:
  explicit FrameMeter(platform::Window& window) : window_(window) {}

  /// Draws the frame whose step cost `step`, and returns its own work in milliseconds.
  double frame(Cost step) {
    const Cost prepare = measure([this] { window_.prepare(); });
    const Cost first = submit();
    const Cost bare = submit();
    beforeCalls.push_back(step.work + prepare.work);
    work.push_back(step.work + std::max(0.0, prepare.work + first.work - bare.work));
    clock.push_back(step.clock + prepare.clock + first.clock);
    bareClock.push_back(bare.clock);
    return work.back();
  }
  double frame() {
    return frame(measure([this] { window_.step(kFrame); }));
  }

  static void print(const char* what, std::vector<double> times) {
    if (times.size() < 3) throw std::runtime_error(std::string(what) + ": too few frames");
    std::ranges::sort(times, std::greater());
    std::printf("%-24s longest %4.1f ms, second %4.1f, third %4.1f, median %4.2f of %zu frames\n", what,
                times[0], times[1], times[2], median(times), times.size());
  }

  std::vector<double> work, clock, bareClock;
  /// Own work timed directly, up to the draw calls. It lacks what the driver does only at a first submission,
  /// but also the noise of the subtraction: two equal submissions of a full screen differ by up to 10 ms.
  std::vector<double> beforeCalls;

 private:
  /// The wait for the graphics counts on the clock, not as work.
  Cost submit() {
    Cost cost = measure([this] { window_.drawAgain(); });
    cost.clock += measure([this] { window_.finish(); }).clock;
    return cost;
  }

  platform::Window& window_;
};
