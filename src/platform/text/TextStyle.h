#pragma once
#include <string>

#include "platform/base/Color.h"
#include "platform/base/Math.h"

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

/// A shadow or glow under the letters.
struct TextShadow {
  Color color{0, 0, 0, 0};
  Vec2 offset;
  int blur = 0;
  bool operator==(const TextShadow&) const = default;
};

/// A piece of a text: words in one style, or a picture between them.
struct TextRun {
  std::string text;
  TextStyle style;
  Color glow{0, 0, 0, 0};
  TextShadow shadow;
  std::string picture = {};
  double scale = 1;
  double rotation = 0;
};

enum class Align { Left, Center, Right };

}  // namespace platform
