/*
 * Draws a panel's shapes behind its children, from a mesh that is fetched again only when the
 * shapes or the size have changed, and can clip the children to its rectangle.
 */
#include "platform/widgets/Panel.h"

namespace platform {

Panel& Panel::setStyle(const ShapeStyle& style) {
  if (style == ShapeStyle{}) return setShapes(nullptr);
  return setShapes(std::make_shared<const Shapes>(1, style));
}

Panel& Panel::setShapes(std::shared_ptr<const Shapes> shapes) {
  if (shapes == shapes_) return *this;
  shapes_ = std::move(shapes);
  // draw() compares only sizes, so this makes a panel that has a size fetch the new shapes' mesh.
  meshSize_ = {};
  changed();
  return *this;
}

Panel& Panel::setClips(bool clips) {
  clips_ = clips;
  changed();
  return *this;
}

void Panel::draw(Canvas& canvas) {
  if (!shapes_) return;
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
