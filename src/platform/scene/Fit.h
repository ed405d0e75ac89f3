#pragma once
#include "platform/base/Math.h"

namespace platform {

constexpr Vec2 kDesignSize{720, 1600};

/// The visible size in design units for a frame of the given pixels. Up to a width of 1.34 times the
/// height the design's width spans the screen, on wider frames its height does.
constexpr Vec2 visibleSize(Vec2 frame) {
  constexpr double kWidestUpright = 1.34;
  if (frame.x / frame.y <= kWidestUpright) return {kDesignSize.x, kDesignSize.x * frame.y / frame.x};
  return {kDesignSize.y * frame.x / frame.y, kDesignSize.y};
}

}  // namespace platform
