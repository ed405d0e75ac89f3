#pragma once
#include <algorithm>
#include <cmath>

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

/// The largest centred rectangle of an aspect ratio that fits an area, in whole pixels.
inline Rect fitInto(Vec2 shape, Vec2 room) {
  const double scale = std::min(room.x / shape.x, room.y / shape.y);
  const Vec2 size{std::max(1.0, std::round(shape.x * scale)), std::max(1.0, std::round(shape.y * scale))};
  return {{std::floor((room.x - size.x) / 2), std::floor((room.y - size.y) / 2)}, size};
}

}  // namespace platform
