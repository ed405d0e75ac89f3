#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/widgets/Text.h"

namespace platform {

/// A piece of a rich text: words in one style, or a picture between them.
struct TextRun {
  std::string text;
  TextStyle style;
  Color glow{0, 0, 0, 0};
  Vec2 shadow;
  std::string picture = {};
  double scale = 1;
  double rotation = 0;
};

/// Text in several styles that wraps at a width. Build it from the markup of the game's own texts
///
///   伤害提高<div fontcolor=#9b4242>15%</div>
///
/// or from runs, which is the way for anything that a player wrote: there nothing is markup.
class RichText : public Widget {
 public:
  explicit RichText(TextStyle base = {}, double width = 0);

  RichText& setMarkup(std::string_view markup);
  RichText& setRuns(std::vector<TextRun> runs);
  /// Lets the letters appear one after another, each fading in; 0 shows all at once.
  RichText& reveal(double lettersPerSecond);

  void draw(Canvas&) override;

 private:
  TextStyle base_;
  double width_;
  std::shared_ptr<const class TextBlock> block_;
  double shown_ = -1;
};

/// The runs of a markup text. Unknown elements show their text, unknown attributes do nothing.
std::vector<TextRun> parseMarkup(std::string_view markup, const TextStyle& base);
/// A colour from "#rrggbb" or "#aarrggbb": the last six digits are red, green and blue.
Color parseColor(std::string_view text, Color fallback = {});

}  // namespace platform
