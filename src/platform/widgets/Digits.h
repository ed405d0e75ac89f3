#pragma once
#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "platform/render/Canvas.h"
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
  Digits& set(std::integral auto number) { return set(std::string_view(std::to_string(number))); }
  const std::string& get() const { return text_; }

  std::string shownText() const override { return text_; }
  void draw(Canvas&) override;

 private:
  void build();

  std::string text_;
  Vec2 glyph_;
  std::shared_ptr<Texture> strip_;
  std::vector<Vertex> corners_;
  std::vector<int> indices_;
};

}  // namespace platform
