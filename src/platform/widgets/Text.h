#pragma once
#include <concepts>
#include <string>
#include <string_view>

#include "platform/text/TextStyle.h"
#include "platform/widgets/Widget.h"

namespace platform {

/// Where words stand in a frame that is higher than they are.
enum class Level { Top, Middle, Bottom };

/// A text in one style. Without a width it is one line as long as it must be; with one it wraps, between
/// any two Chinese characters if need be. Its size is known at once.
class Text : public Widget {
 public:
  Text() { setAnchor({0.5, 0.5}); }
  explicit Text(std::string_view text, TextStyle style = {});

  /// Texts and whole numbers. A text is shown as it is: it is never a format string.
  Text& set(std::string_view text);
  Text& set(std::integral auto number) { return set(std::string_view(std::to_string(number))); }
  const std::string& get() const { return text_; }

  Text& setStyle(TextStyle style);
  const TextStyle& style() const { return style_; }
  Text& setColor(Color color);
  Text& setOutline(Color color, int width = 1);
  Text& setWidth(double width) { return setFrame({width, 0}); }
  /// A size that the widget keeps, whatever it says: what a layout gives it. The words wrap and stand in it
  /// as aligned, and become smaller if they are too many.
  Text& setFrame(Vec2 size);
  Text& setAlign(Align align, Level level = Level::Middle);

  /// How much room the words take, without the frame.
  Vec2 extent() const;

  std::string shownText() const override { return text_; }
  void draw(Canvas&) override;

 private:
  void textChanged();
  void layOut() const;

  std::string text_;
  TextStyle style_;
  Vec2 frame_;
  Align align_ = Align::Center;
  Level level_ = Level::Middle;
  mutable std::shared_ptr<class TextBlock> block_;
};

}  // namespace platform
