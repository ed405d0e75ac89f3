/*
 * Draws a texture, or a part of it, over the widget's area, and falls back to the panel's drawing
 * without one. Changing the picture or part passes through `fit`, which adapts the size unless it
 * was set by hand.
 */
#include "platform/widgets/Image.h"

#include <algorithm>

#include "platform/render/Texture.h"

namespace platform {

Image& Image::setPicture(std::string_view file) {
  texture_ = shapes() ? textures.tryLoad(file) : textures.load(file);
  part_ = {{}, texture_ ? texture_->size() : Vec2{}};
  fit(part_.size);
  return *this;
}

bool Image::shows(std::string_view file) const {
  return texture_ && textures.tryLoad(file) == texture_;
}

Image& Image::setPart(Rect part) {
  part_ = part;
  fit(part.size);
  return *this;
}

void Image::fit(Vec2 pictureSize) {
  // After a 64 x 64 picture, a 32 x 32 one shrinks the image only if its size is still 64 x 64.
  if (size() == fitted_) setSize(fitted_ = pictureSize);
  changed();
}

Image& Image::setBorder(double border) {
  border_ = border;
  changed();
  return *this;
}

void Image::draw(Canvas& canvas) {
  if (!texture_) return Panel::draw(canvas);
  if (border_ <= 0 || size() == part_.size) return canvas.picture(*texture_, part_, {{}, size()});

  // Corners keep their size, edges stretch one way, the middle both ways.
  const double edge = std::min({border_, size().x / 2, size().y / 2});
  const double cutX[] = {0, border_, part_.size.x - border_, part_.size.x};
  // Row 0 is the bottom one: with a height of 64 and a border of 10 it takes the picture's rows 54
  // to 64.
  const double cutY[] = {part_.size.y, part_.size.y - border_, border_, 0};  // the picture's y grows downward
  const double x[] = {0, edge, size().x - edge, size().x};
  const double y[] = {0, edge, size().y - edge, size().y};
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      const Rect place{{x[column], y[row]}, {x[column + 1] - x[column], y[row + 1] - y[row]}};
      if (place.size.x <= 0 || place.size.y <= 0) continue;
      canvas.picture(*texture_,
                     {part_.origin + Vec2{cutX[column], cutY[row + 1]},
                      {cutX[column + 1] - cutX[column], cutY[row] - cutY[row + 1]}},
                     place);
    }
  }
}

}  // namespace platform
