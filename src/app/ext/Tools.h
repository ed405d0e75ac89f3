#pragma once
#include <vector>

#include "app/app.h"
#include "platform/time/Action.h"

namespace app::tools {

/// Side by side, as long as the longest; nothing for an empty list.
Action spawn(std::vector<Action> actions);

/// Shakes a node and leaves it where it was: swings by `strength`, each weaker by `ratio`, until nothing
/// is left of either direction. A `ratio` of (0, 0) is one swing. `dt` is a quarter of the first swing's
/// way there and back.
Action shake(double dt, Vec2 strength, Vec2 ratio);

/// -1, 0 or 1 by the sign.
int unitization(double number);

}  // namespace app::tools
