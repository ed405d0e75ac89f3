/*
 * Draws an image in one of three looks and shrinks and darkens it while it is pressed. `onPress`
 * animates `pressed_`, and `pushLook` turns that into a transform and a tint, which `draw` and
 * `drawChildren` each push and pop. The normal look uses the image's own picture and shapes, while
 * the other two take theirs from `faces_`. The label's style is worked out again whenever the
 * look, the style or a face changes.
 */
#include "platform/widgets/Button.h"

#include <cmath>

#include "platform/render/Canvas.h"

namespace platform {

namespace {

constexpr Color kDark{140, 140, 140};

/// Marks a highlighted button that has no face for it.
const std::shared_ptr<const Shapes>& brightFrame() {
  static const auto frame = std::make_shared<const Shapes>(1, ShapeStyle{.line = {255, 224, 130},
                                                                         .lineWidth = 4,
                                                                         .radius = 12,
                                                                         .left = -3,
                                                                         .bottom = -3,
                                                                         .right = -3,
                                                                         .top = -3});
  return frame;
}

}  // namespace

Button::Button() {
  onClick([] {});  // a button keeps touches from what lies below even without a click handler
}

Button& Button::setEnabled(bool enabled) {
  enabled_ = enabled;
  return *this;
}

Button& Button::setLook(Look look) {
  if (look == look_) return *this;
  look_ = look;
  styleLabel();
  changed();
  return *this;
}

Button& Button::setLabel(std::string_view label) {
  if (!label_) {
    label_ = add<Text>();
    styleLabel();
  }
  label_->set(label);
  placeLabel();
  return *this;
}

void Button::placeLabel() {
  constexpr double kMargin = 10;
  // `draw` calls this each time, so the label follows a new size. A button of 200 x 60 puts it at
  // (100, 30) with a frame of 180 x 60.
  if (!label_ || label_->position() == size() / 2) return;
  label_->setPosition(size() / 2);
  if (size().x > 2 * kMargin) label_->setFrame({size().x - 2 * kMargin, size().y});
}

Button& Button::setLabelStyle(const TextStyle& style) {
  labelStyle_ = style;
  styleLabel();
  return *this;
}

Button& Button::setFace(Look look, const ButtonFace& face) {
  if (look == Look::Normal) {
    // Shapes go first: `setPicture` looks at them to decide how to load the file. The face's label
    // colours are not used in the normal look.
    setShapes(face.shapes);
    setPicture(face.picture);
    return *this;
  }
  // The comparison is the index: false, 0, is highlighted and true, 1, is grey.
  Face& other = faces_[look == Look::Grey];
  other = {make<Image>(), face.color, face.outline};
  other.image->setShapes(face.shapes);
  other.image->setPicture(face.picture);
  styleLabel();
  changed();
  return *this;
}

void Button::styleLabel() {
  if (!label_) return;
  // Starting from a copy leaves `labelStyle_` untouched, so the normal colours return with the
  // normal look.
  TextStyle style = labelStyle_;
  if (look_ != Look::Normal && face().color.a) style.color = face().color;
  if (look_ != Look::Normal && face().outline.a) style.outline = face().outline;
  label_->setStyle(style);
}

void Button::onPress(bool down) {
  constexpr double kSeconds = 0.06;
  pressing_.stop();
  // Starts from the current value, so a release halfway through a press does not jump.
  pressing_ = run(progress(kSeconds, [this, from = pressed_, to = down ? 1.0 : 0.0](double part) {
    pressed_ = from + (to - from) * part;
    changed();
  }));
}

/// A pressed button shrinks and darkens.
void Button::pushLook(Canvas& canvas, bool dark) const {
  constexpr double kShrink = 0.06;
  constexpr double kShade = 40;
  const double scale = 1 - kShrink * pressed_;
  // Half of the lost size on each side keeps the button centred. Fully pressed, a width of 200 is
  // scaled by 0.94 and shifted by 6; the tint falls from 255 to 215, or from 140 to 100 when dark.
  const Vec2 shift = size() * ((1 - scale) / 2);
  const auto light = uint8_t(std::lround((dark ? kDark.r : 255) - kShade * pressed_));
  canvas.push({scale, 0, 0, scale, shift.x, shift.y}, {light, light, light});
}

void Button::draw(Canvas& canvas) {
  placeLabel();
  // `face()` gives the highlighted face for the normal look too, so that look is ruled out first.
  Image* other = look_ == Look::Normal ? nullptr : face().image.get();
  pushLook(canvas, look_ == Look::Grey && !other);
  if (other) {
    if (other->size() != size()) other->setSize(size());
    other->draw(canvas);
  } else {
    Image::draw(canvas);
    if (look_ == Look::Highlighted) ShapeMesh::of(brightFrame(), size())->draw(canvas);
  }
  canvas.pop();
}

void Button::drawChildren(Canvas& canvas) {
  // `draw` has already popped its transform, so the children need the same one again to move and
  // darken with the button.
  pushLook(canvas, look_ == Look::Grey && !face().image);
  Image::drawChildren(canvas);
  canvas.pop();
}

}  // namespace platform
