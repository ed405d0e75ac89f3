#pragma once
#include <algorithm>

namespace app {

/// How full a progress bar is, 0 to 100. A target of 0 is reached.
constexpr double percentOf(int count, int target) {
  return target > 0 ? std::clamp(100.0 * count / target, 0.0, 100.0) : 100;
}

}  // namespace app
