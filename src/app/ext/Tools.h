#pragma once
#include "app/app.h"
#include "platform/scene/Action.h"

namespace app::tools {

/// Shakes a node and leaves it where it was: swings by `strength`, each weaker by `ratio`, until nothing
/// is left of either direction. A `ratio` of (0, 0) is one swing. `dt` is a quarter of the first swing's
/// way there and back.
Action shake(double dt, Vec2 strength, Vec2 ratio);

/// -1, 0 or 1 by the sign. No screen calls it.
constexpr int unitization(double number) {
  return (number > 0) - (number < 0);
}

}  // namespace app::tools
