#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Concat.h"
#include "platform/render/Canvas.h"
#include "platform/widgets/Widget.h"

namespace platform {

/// A number drawn from a strip of glyphs of one size. The strip's first glyph is "/", then 0 to 9
/// follow; what "/" looks like is up to the picture: a sign, a "Lv", a slash.
class Digits : public Widget {
 public:
  Digits() { setAnchor({0.5, 0.5}); }
  template <class... Parts>
  Digits(std::string_view strip, Vec2 glyph, const Parts&... text) : Digits() {
    setStrip(strip, glyph).set(text...);
  }

  Digits& setStrip(std::string_view strip, Vec2 glyph);
  /// Texts and numbers, one after another: `set("/", percent)`.
  template <class... Parts>
  Digits& set(const Parts&... parts) {
    return show(concat(parts...));
  }
  const std::string& get() const { return text_; }

  std::string shownText() const override { return text_; }
  void draw(Canvas&) override;

 private:
  Digits& show(std::string text);
  void build();

  std::string text_;
  Vec2 glyph_;
  std::shared_ptr<Texture> strip_;
  std::vector<Vertex> corners_;
};

}  // namespace platform
