/*
 * Turns a text into textured quads, four corners for each glyph, rebuilt when the text or strip
 * changes and merely submitted by `draw`.
 */
#include "platform/widgets/Digits.h"

namespace platform {

Digits& Digits::setStrip(std::string_view strip, Vec2 glyph) {
  strip_ = textures.load(strip);
  glyph_ = glyph;
  build();
  return *this;
}

Digits& Digits::show(std::string text) {
  if (text == text_) return *this;
  text_ = std::move(text);
  build();
  return *this;
}

void Digits::build() {
  corners_.clear();
  for (size_t i = 0; i < text_.size(); ++i) {
    // "/" comes just before "0" in ASCII, so "/" is glyph 0 and "7" is glyph 8. Other characters
    // are skipped but still take up a glyph's width.
    const int at = text_[i] - '/';
    if (at < 0 || at > 10) continue;
    const Vec2 place{glyph_.x * double(i), 0};
    const Vec2 from{glyph_.x * at, 0};
    // The picture's y grows downward, so the lower corners take `glyph_.y`.
    corners_.push_back({place, {}, {from.x, glyph_.y}});
    corners_.push_back({place + Vec2{glyph_.x, 0}, {}, from + glyph_});
    corners_.push_back({place + glyph_, {}, {from.x + glyph_.x, 0}});
    corners_.push_back({place + Vec2{0, glyph_.y}, {}, from});
  }
  setSize({glyph_.x * double(text_.size()), glyph_.y});
  changed();
}

void Digits::draw(Canvas& canvas) {
  if (strip_) canvas.quads(strip_.get(), corners_);
}

}  // namespace platform
