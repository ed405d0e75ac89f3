#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Concat.h"
#include "platform/text/TextStyle.h"
#include "platform/widgets/Widget.h"

namespace platform {

/// Where words stand in a frame that is higher than they are.
enum class VerticalAlign { Top, Middle, Bottom };

/// A text in one style. Without a width it is one line as long as it must be; with one it wraps, between
/// any two Chinese characters if need be. Its size is known at once.
class Text : public Widget {
 public:
  Text() { setAnchor({0.5, 0.5}); }
  explicit Text(std::string_view text, TextStyle style = {});

  /// Texts and numbers, one after another: `set(owned, "/", price)`. They are shown as they are.
  template <class... Parts>
  Text& set(const Parts&... parts) {
    return show(concat(parts...), false);
  }
  /// A text with the markup of text/Markup.h, in the style, frame and place of this one.
  Text& setMarkup(std::string_view markup) { return show(std::string(markup), true); }
  const std::string& get() const { return text_; }

  Text& setStyle(TextStyle style);
  const TextStyle& style() const { return style_; }
  Text& setColor(Color color);
  /// A size that the widget keeps, whatever it says: what a layout gives it. The words wrap and stand in it
  /// as aligned, and become smaller if they are too many. Without a height the text is as high as
  /// its lines, and `{}` takes the frame away again.
  Text& setFrame(Vec2 size);
  Text& setAlign(Align align, VerticalAlign verticalAlign = VerticalAlign::Middle);

  /// How much room the words take, without the frame.
  Vec2 extent() const;

  std::string shownText() const override;
  void draw(Canvas&) override;

 private:
  Text& show(std::string text, bool isMarkup);
  std::vector<TextRun> runs(const TextStyle& style) const;
  void textChanged();
  void layOut() const;

  std::string text_;
  bool isMarkup_ = false;
  TextStyle style_;
  Vec2 frame_;
  Align align_ = Align::Center;
  VerticalAlign verticalAlign_ = VerticalAlign::Middle;
  mutable std::shared_ptr<class TextBlock> block_;
};

}  // namespace platform
