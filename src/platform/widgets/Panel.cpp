#include "platform/widgets/Panel.h"

#include <algorithm>
#include <cmath>

namespace platform {

Panel& Panel::setStyle(const ShapeStyle& style) {
  if (style == ShapeStyle{}) return setShapes(nullptr);
  return setShapes(std::make_shared<const Shapes>(1, style));
}

Panel& Panel::setShapes(std::shared_ptr<const Shapes> shapes) {
  if (shapes == shapes_) return *this;
  shapes_ = std::move(shapes);
  meshSize_ = {};
  changed();
  return *this;
}

Panel& Panel::setClips(bool clips) {
  clips_ = clips;
  changed();
  return *this;
}

/// The box of a widget with what its shapes and their shadows reach out of it.
static Rect reachOf(const Shapes& shapes, Vec2 size) {
  double out = 0;
  for (const ShapeStyle& it : shapes) {
    const double edge = -std::min({it.left, it.bottom, it.right, it.top, size.y - std::abs(it.height), 0.0});
    out = std::max(out, edge + it.shadowSize + std::abs(it.shadowDrop));
  }
  return {{-out, -out}, size + Vec2{out, out} * 2};
}

void Panel::draw(Canvas& canvas) {
  if (!shapes_ || !canvas.sees(reachOf(*shapes_, size()))) return;
  if (size() != meshSize_) {
    mesh_ = ShapeMesh::of(shapes_, size());
    meshSize_ = size();
  }
  if (mesh_) mesh_->draw(canvas);
}

void Panel::drawChildren(Canvas& canvas) {
  if (clips_) canvas.beginClip({{}, size()});
  Widget::drawChildren(canvas);
  if (clips_) canvas.endClip();
}

bool Panel::showsChildrenAt(Vec2 inside) const {
  return !clips_ || Rect{{}, size()}.contains(inside);
}

}  // namespace platform
