#pragma once
#include <string>
#include <string_view>

#include "platform/widgets/Widget.h"

namespace platform {

/// A number drawn from a strip of glyphs of one size. The strip's first glyph is "/", then 0 to 9
/// follow; what "/" looks like is up to the picture: a sign, a "Lv", a slash.
class Digits : public Widget {
 public:
  Digits() { setAnchor({0.5, 0.5}); }
  Digits(std::string_view strip, Vec2 glyph, std::string_view text = {});

  Digits& setStrip(std::string_view strip, Vec2 glyph);
  Digits& set(std::string_view text);
  Digits& set(int64_t number);
  const std::string& get() const { return text_; }

  void draw(Canvas&) override;

 private:
  std::string text_;
  Vec2 glyph_;
  std::shared_ptr<class Texture> strip_;
};

}  // namespace platform
