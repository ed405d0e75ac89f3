#pragma once
#include <algorithm>
#include <cmath>
#include <limits>

namespace app {

/// Rounds down. Sums of fractions such as 0.1 are inexact in floating point, so a small error is tolerated:
/// ten times 0.1 is 1, not 0.
inline int roundDown(double figure) {
  using Limits = std::numeric_limits<int>;
  return int(std::clamp<double>(std::floor(figure + 1e-9), Limits::min(), Limits::max()));
}

}  // namespace app
