#pragma once
#include <string>
#include <string_view>

#include "platform/widgets/Widget.h"

namespace platform {

/// How letters look.
struct TextStyle {
  std::string font = "fonts/JY3.TTF";
  int size = 24;
  Color color;
  Color outline{79, 59, 31};
  int outlineWidth = 0;
  double lineSpacing = 0;  ///< added to the font's own line height; may be negative
  double letterSpacing = 0;
  bool operator==(const TextStyle&) const = default;
};

enum class Align { Left, Center, Right };

/// A text in one style. Without a width it is one line as long as it must be; with one it wraps, between
/// any two Chinese characters if need be. Its size is known at once.
class Text : public Widget {
 public:
  Text() { setAnchor({0.5, 0.5}); }
  explicit Text(std::string_view text, TextStyle style = {});

  /// Texts and whole numbers. A text is shown as it is: it is never a format string.
  Text& set(std::string_view text);
  Text& set(int64_t number);
  const std::string& get() const { return text_; }

  Text& setStyle(TextStyle style);
  const TextStyle& style() const { return style_; }
  Text& setColor(Color color);
  Text& setOutline(Color color, int width = 1);
  Text& setWidth(double width);
  Text& setAlign(Align align);

  void draw(Canvas&) override;

 private:
  void layOut();

  std::string text_;
  TextStyle style_;
  double width_ = 0;
  Align align_ = Align::Center;
  std::shared_ptr<const class TextBlock> block_;
};

}  // namespace platform
