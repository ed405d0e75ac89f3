/*
 * Draws a sector of a box, with a picture or in one colour, as a fan of triangles around the
 * middle. The percentage stays within 0 to 100; setting it or starting a sweep stops the sweep
 * under way.
 */
#include "platform/widgets/Ring.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "platform/render/Texture.h"
#include "platform/text/Glyphs.h"

namespace platform {

Ring& Ring::setPercent(double percent) {
  sweeping_.stop();
  show(percent);
  return *this;
}

void Ring::sweep(double seconds, double to) {
  sweeping_.stop();
  // Calls show(), as setPercent() would stop the very sweep that is running.
  sweeping_ =
      run(progress(seconds, [this, from = percent_, to](double part) { show(from + (to - from) * part); }));
}

void Ring::show(double percent) {
  percent_ = std::clamp(percent, 0.0, 100.0);
  changed();
}

void Ring::draw(Canvas& canvas) {
  if (percent_ <= 0) return;
  const Texture* picture = texture().get();
  if (!picture && (!shapes() || shapes()->empty())) return;
  const Color color = picture ? Color{} : shapes()->front().fill;
  // Without a picture all corners share one point of the glyph atlas, so only the colour varies
  // the look.
  const Rect from = picture ? part() : Rect{GlyphAtlas::kWhite, {}};

  // A fan from the middle along the box's edge: each eighth of the way round has straight edges.
  constexpr int kEighths = 8;
  std::array<Vertex, kEighths + 2> corners;
  std::array<int, kEighths * 3> indices;
  const auto corner = [&](Vec2 share) {  // of the box, from -1 to 1
    const Vec2 at{(share.x + 1) / 2, (share.y + 1) / 2};
    return Vertex{{size().x * at.x, size().y * at.y},
                  color,
                  from.origin + Vec2{from.size.x * at.x, from.size.y * (1 - at.y)}};
  };
  corners[0] = corner({0, 0});
  // 30 percent gives 2.4 eighths: rim corners at 0, 45, 90 and finally 108 degrees, which make
  // three triangles. At 100 percent nine rim corners and the middle fill the array exactly.
  const double turn = percent_ / 100 * kEighths;
  int count = 0;
  for (int i = 0; i <= kEighths && i < turn + 1; ++i) {
    const double angle = std::min(double(i), turn) * 2 * std::numbers::pi / kEighths;
    const Vec2 way{std::sin(angle), std::cos(angle)};
    // Stretches the direction to the box's edge: at 45 degrees (0.71, 0.71) becomes (1, 1), the
    // upper right corner.
    corners[i + 1] = corner(way / std::max(std::abs(way.x), std::abs(way.y)));
    if (i == 0) continue;
    for (const int index : {0, i, i + 1}) indices[count++] = index;
  }
  canvas.triangles(picture ? picture : &glyphs.texture(), std::span(corners.data(), count / 3 + 2),
                   std::span(indices.data(), count));
}

}  // namespace platform
