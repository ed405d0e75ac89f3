/*
 * Reduces pictures, rectangles and lists of quads to the one `triangles` call that a concrete
 * canvas implements. The indices come from a single table that all canvases share.
 */
#include "platform/render/Canvas.h"

#include <vector>

namespace platform {

std::span<const int> Canvas::triangulate(size_t quads) {
  static std::vector<int> indices;  // of as many as anybody has drawn so far
  // Each quad has 6 indices and 4 corners, so a table of 12 indices goes on at corner 8 with 8, 9,
  // 10, 8, 10, 11. Growing may move the table, so an earlier span must not be kept.
  for (int first = int(indices.size() / 6 * 4); indices.size() < quads * 6; first += 4)
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
  return {indices.data(), quads * 6};
}

void Canvas::quads(const Texture* texture, std::span<const Vertex> corners, bool additive) {
  triangles(texture, corners, triangulate(corners.size() / 4), additive);
}

void Canvas::picture(const Texture& texture, Rect part, Rect place) {
  if (!sees(place)) return;
  const Vec2 end = place.origin + place.size;
  const Vec2 from = part.origin, to = part.origin + part.size;
  // Places count upwards and pixels downwards, so the lower corners of the place get the larger
  // pixel row, `to.y`.
  const Vertex corners[] = {{place.origin, {}, {from.x, to.y}},
                            {{end.x, place.origin.y}, {}, to},
                            {end, {}, {to.x, from.y}},
                            {{place.origin.x, end.y}, {}, from}};
  quads(&texture, corners);
}

void Canvas::rectangle(Rect place, Color color) {
  const Vec2 end = place.origin + place.size;
  const Vertex corners[] = {{place.origin, color},
                            {{end.x, place.origin.y}, color},
                            {end, color},
                            {{place.origin.x, end.y}, color}};
  quads(nullptr, corners);
}

}  // namespace platform
