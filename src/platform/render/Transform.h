#pragma once
#include "platform/base/Math.h"

namespace platform {

/// Maps a point of one node to another's coordinates: x' = a x + c y + tx, y' = b x + d y + ty.
struct Transform {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  constexpr Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  /// First `inner`, then this one.
  constexpr Transform operator*(const Transform& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }
  /// The identity if the transform is singular.
  constexpr Transform inverse() const {
    const double det = a * d - b * c;
    if (det == 0) return {};
    return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
  }
  constexpr bool operator==(const Transform&) const = default;

  /// Scales, then turns clockwise, then moves.
  static Transform placing(Vec2 at, double degrees, Vec2 scale = {1, 1});
  /// The axis-aligned bounding box of a transformed rectangle.
  Rect boxAround(Rect inside) const;
};

}  // namespace platform
