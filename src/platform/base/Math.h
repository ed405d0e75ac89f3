#pragma once
#include <cmath>

namespace platform {

/// A point, a size or an offset in design units. x grows to the right, y grows upward.
struct Vec2 {
  double x = 0;
  double y = 0;

  constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(double f) const { return {x * f, y * f}; }
  constexpr Vec2 operator/(double f) const { return {x / f, y / f}; }
  constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  constexpr bool operator==(const Vec2&) const = default;
  double length() const { return std::hypot(x, y); }
};

struct Rect {
  Vec2 origin;  ///< the lower-left corner
  Vec2 size;

  constexpr bool contains(Vec2 p) const {
    return p.x >= origin.x && p.y >= origin.y && p.x <= origin.x + size.x && p.y <= origin.y + size.y;
  }
  constexpr Vec2 center() const { return origin + size / 2; }
  constexpr bool operator==(const Rect&) const = default;
};

}  // namespace platform
