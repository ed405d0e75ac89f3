/*
 * Draws a panel with a second image over it, of which only the left share given by the percentage
 * is visible.
 */
#include "platform/widgets/Bar.h"

#include <algorithm>

namespace platform {

Bar& Bar::setPercent(double percent) {
  percent = std::clamp(percent, 0.0, 100.0);
  if (percent == percent_) return *this;
  percent_ = percent;
  changed();
  return *this;
}

Bar& Bar::setFill(const ShapeStyle& fill) {
  fill_.setStyle(fill);
  changed();
  return *this;
}

Bar& Bar::setFill(std::shared_ptr<const Shapes> fill) {
  fill_.setShapes(std::move(fill));
  changed();
  return *this;
}

Bar& Bar::setFill(std::string_view picture) {
  fill_.setPicture(picture);
  changed();
  return *this;
}

void Bar::draw(Canvas& canvas) {
  Panel::draw(canvas);
  if (percent_ <= 0) return;
  if (fill_.size() != size()) fill_.setSize(size());
  // Clipping keeps the fill at full size instead of squeezing it: at 25 percent, a bar 200 wide
  // shows its left 50.
  if (percent_ < 100) canvas.beginClip({{}, {size().x * percent_ / 100, size().y}});
  fill_.draw(canvas);
  if (percent_ < 100) canvas.endClip();
}

}  // namespace platform
