#pragma once
#include <functional>

#include "platform/base/Math.h"

namespace platform {

/// One touch, from press to release.
struct Touch {
  Vec2 start;          ///< where it came down, on the screen
  Vec2 point;          ///< where it is, on the screen
  bool taken = false;  ///< a node above has claimed it already
};

/// What a node does with a touch.
struct TouchHandler {
  /// Whether it claims a touch at a point of the screen; without this it claims all. It must change nothing.
  std::function<bool(Vec2)> claims = {};
  /// Called for every touch that reaches the node. The other callbacks are called only for a claimed one.
  std::function<void(const Touch&)> began = {};
  std::function<void(const Touch&)> moved = {};
  std::function<void(const Touch&)> ended = {};
  std::function<void(const Touch&)> cancelled = {};  ///< a list took the drag over, or the node went away
  bool swallows = true;                              ///< keep a claimed touch from the nodes below
  bool everywhere = false;                           ///< take touches outside the node's box too
  bool watches = false;  ///< see touches, too, that a node inside this one swallowed: what a list does
};

}  // namespace platform
