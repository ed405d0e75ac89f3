/*
 * Builds the matrix that places a node and measures the box around a transformed rectangle.
 */
#include "platform/render/Transform.h"

#include <algorithm>
#include <numbers>

namespace platform {

Transform Transform::placing(Vec2 at, double degrees, Vec2 scale) {
  if (degrees == 0) return {scale.x, 0, 0, scale.y, at.x, at.y};
  // Negated for clockwise turns with y pointing up: at 90 degrees (1, 0) goes to (0, -1).
  const double angle = -degrees * std::numbers::pi / 180;
  const double cos = std::cos(angle), sin = std::sin(angle);
  return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, at.x, at.y};
}

Rect Transform::boxAround(Rect inside) const {
  const Vec2 start = inside.origin, end = inside.origin + inside.size;
  // Once turned, any corner may be the outermost, so all four count.
  const Vec2 corners[] = {(*this)(start), (*this)({end.x, start.y}), (*this)(end), (*this)({start.x, end.y})};
  Vec2 low = corners[0], high = corners[0];
  for (const Vec2 corner : corners) {
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
  }
  return {low, high - low};
}

}  // namespace platform
