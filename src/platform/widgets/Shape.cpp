/*
 * Turns shape styles into triangles for round-cornered fills, lines and shadows. ShapeMesh::of()
 * finds a living mesh by the shapes' address and the size, or builds one with add(). add() works
 * out an outline and lays rings of points at various insets along it; strips join neighbouring
 * rings, and the last ring can be filled. Rings of one outline have equally many points in the
 * same sequence, which joining and filling rely on. Soft edges come from opacity that differs from
 * ring to ring.
 */
#include "platform/widgets/Shape.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <tuple>

#include "platform/scene/Stage.h"
#include "platform/text/Glyphs.h"

namespace platform {

// Also bounds the table in directions(), so no outline may have more steps.
static constexpr int kMostSteps = 12;

/// The directions in which the points of four corners of so many steps lie from their centres.
static const std::vector<Vec2>& directions(int steps) {
  static std::vector<Vec2> known[kMostSteps + 1];
  std::vector<Vec2>& all = known[steps];
  for (int index = int(all.size()); index < 4 * steps; ++index) {
    // Three steps put points at 0, 45 and 90 degrees of each quarter, both ends included, so the
    // straight sides begin where the arcs end. A single step takes the middle.
    const double part = steps > 1 ? double(index % steps) / (steps - 1) : 0.5;
    const double angle = (index / steps + part) * std::numbers::pi / 2;
    all.push_back({std::cos(angle), std::sin(angle)});
  }
  return all;
}

/// A rectangle with round corners, as rings of points that lie further in or out.
struct ShapeMesh::Outline {
  Rect box;
  double radius;
  int steps;  // points on each corner

  int points() const { return 4 * steps; }
  Vec2 point(int index, double inset) const {
    const int corner = index / steps;  // from the upper right, counter-clockwise
    // Up to the radius an inset leaves the arc's centre in place: radius 8 with inset -4 gives an
    // arc of 12, with inset 4 one of 4. Beyond it the corner is sharp and its point moves inward.
    const double round = std::max(radius - inset, 0.0);
    const double left = box.origin.x + inset + round;
    const double right = box.origin.x + box.size.x - inset - round;
    const double low = box.origin.y + inset + round;
    const double high = box.origin.y + box.size.y - inset - round;
    // A corner of radius 0 is its one point.
    return Vec2{corner == 0 || corner == 3 ? right : left, corner < 2 ? high : low} +
           directions(steps)[index] * round;
  }
};

namespace {

Color mix(Color above, Color below, double up) {
  if (below.a == 0) return above;
  const auto part = [&](int high, int low) { return uint8_t(low + (high - low) * up + 0.5); };
  return {part(above.r, below.r), part(above.g, below.g), part(above.b, below.b), part(above.a, below.a)};
}

// Needs at least one corner, which of() checks before the call.
Rect boxAround(std::span<const Vertex> corners) {
  Vec2 low = corners.front().place, high = low;
  for (const Vertex& corner : corners) {
    low = {std::min(low.x, corner.place.x), std::min(low.y, corner.place.y)};
    high = {std::max(high.x, corner.place.x), std::max(high.y, corner.place.y)};
  }
  return {low, high - low};
}

}  // namespace

std::shared_ptr<const ShapeMesh> ShapeMesh::of(const std::shared_ptr<const Shapes>& shapes, Vec2 size) {
  // Weak pointers let a mesh go with its last user; its entry stays behind until a sweep.
  static auto& known =
      *new std::map<std::tuple<const Shapes*, double, double>, std::weak_ptr<const ShapeMesh>>;
  static size_t sweepAt = 256;
  if (!shapes || shapes->empty() || size.x <= 0 || size.y <= 0) return nullptr;
  auto& slot = known[{shapes.get(), size.x, size.y}];
  // A dead entry may hold an address that newer shapes now use; lock() then fails and the mesh is
  // built anew.
  if (auto mesh = slot.lock()) return mesh;
  auto mesh = std::make_shared<ShapeMesh>();
  mesh->shapes_ = shapes;
  for (const ShapeStyle& style : *shapes) mesh->add(style, size);
  if (!mesh->corners_.empty()) mesh->bounds_ = boxAround(mesh->corners_);
  slot = mesh;
  if (known.size() > sweepAt) {
    std::erase_if(known, [](const auto& entry) { return entry.second.expired(); });
    // If 100 entries survive, the next sweep waits until there are more than 456, so sweeps stay
    // rare as the map grows.
    sweepAt = 2 * known.size() + 256;
  }
  return mesh;
}

void ShapeMesh::draw(Canvas& canvas) const {
  if (canvas.sees(bounds_)) canvas.triangles(&glyphs.texture(), corners_, indices_);
}

void ShapeMesh::add(const ShapeStyle& style, Vec2 size) {
  Rect box{{style.left, style.bottom},
           {size.x - style.left - style.right, size.y - style.bottom - style.top}};
  // Must come before the height is replaced: in a box 100 high, a height of 20 raises the origin
  // by 80, while -20 leaves it at the lower edge.
  if (style.height > 0) box.origin.y += box.size.y - style.height;
  if (style.height != 0) box.size.y = std::abs(style.height);
  if (box.size.x <= 0 || box.size.y <= 0) return;

  const double soft = 1 / stage.pixelScale();  // edges fade over one pixel of the frame
  // No more than half the shorter side, or opposite corners would overlap.
  const double radius = std::min({style.radius, box.size.x / 2, box.size.y / 2});
  const double roundest = std::max(radius, style.shadow.a ? style.shadowSize : 0);
  // A radius of 9 gives int(4.8) = 4 steps, one of 100 is held at 12. The shadow counts as well,
  // because its outer rings are round even around sharp corners.
  const int steps = roundest <= 0 ? 1 : std::clamp(int(std::sqrt(roundest) * 1.6), 3, kMostSteps);
  const Outline outline{box, radius, steps};

  if (style.shadow.a && style.shadowSize > 0) {
    Outline lower = outline;
    lower.box.origin.y -= style.shadowDrop;
    // Opacity falls with the square: a shadow of size 8 has full opacity at the shape's edge, a
    // quarter 4 units out and none at 8.
    const auto part = [&](double inward) { return Ring{-style.shadowSize * (1 - inward), inward * inward}; };
    addRings(lower, {part(0), part(0.25), part(0.5), part(0.75), part(1)}, style.shadow, style.shadow);
    fillRing(lower);
  }
  const bool lined = style.line.a && style.lineWidth > 0;
  if (style.fill.a || style.fillBelow.a) {
    // The fill ends under the middle of the line, where a solid one hides a hard edge.
    const double edge = lined ? style.lineWidth / 2 : 0;
    // From two pixels on, the line's middle lies in its fully opaque part. A lineBelow without
    // opacity passes too, since mix() then uses `line` alone.
    if (style.line.a == 255 && (style.lineBelow.a == 0 || style.lineBelow.a == 255) &&
        style.lineWidth >= 2 * soft)
      addRing(outline, {edge, 1}, style.fill, style.fillBelow);
    else
      addRings(outline, {{edge - soft / 2, 0}, {edge + soft / 2, 1}}, style.fill, style.fillBelow);
    fillRing(outline);
  }
  if (lined) {
    const double end = style.lineWidth;
    // With a one-pixel softness of 1 and a width of 3, opacity rises from -0.5 to 0.5, holds until
    // 2.5 and is gone at 3.5.
    addRings(outline, {{-soft / 2, 0}, {soft / 2, 1}, {end - soft / 2, 1}, {end + soft / 2, 0}}, style.line,
             style.lineBelow);
  }
}

void ShapeMesh::addRings(const Outline& outline, std::initializer_list<Ring> rings, Color above,
                         Color below) {
  const int points = outline.points();
  for (const Ring& ring : rings) {
    const int first = int(corners_.size());
    addRing(outline, ring, above, below);
    // The previous ring lies directly before this one in corners_; the first has none to join.
    if (&ring != rings.begin()) join(first - points, first, points);
  }
}

void ShapeMesh::addRing(const Outline& outline, Ring ring, Color above, Color below) {
  for (int i = 0; i < outline.points(); ++i) {
    const Vec2 place = outline.point(i, ring.inset);
    // Measured on the box rather than the ring, so all rings share one gradient; points outside
    // the box take its end colours.
    const double up = std::clamp((place.y - outline.box.origin.y) / outline.box.size.y, 0.0, 1.0);
    Color color = mix(above, below, up);
    color.a = uint8_t(color.a * ring.opacity + 0.5);
    corners_.push_back({place, color, GlyphAtlas::kWhite});
  }
}

/// Fills what lies inside the last ring.
void ShapeMesh::fillRing(const Outline& outline) {
  // Takes the points added last, so it must follow its ring before anything else is added.
  const int first = int(corners_.size()) - outline.points();
  for (int i = 2; i < outline.points(); ++i)
    indices_.insert(indices_.end(), {first, first + i - 1, first + i});
}

void ShapeMesh::join(int outer, int inner, int points) {
  for (int i = 0; i < points; ++i) {
    // The last point joins the first, which closes the strip.
    const int next = (i + 1) % points;
    indices_.insert(indices_.end(),
                    {outer + i, outer + next, inner + i, inner + i, outer + next, inner + next});
  }
}

}  // namespace platform
