#pragma once
#include <string_view>
#include <vector>

#include "platform/text/TextStyle.h"
#include "platform/widgets/Widget.h"

namespace platform {

/// Text in several styles that wraps at a width. Build it from the markup of the game's own texts
///
///   伤害提高<div fontcolor=#9b4242>15%</div>
///
/// or from runs, which are never parsed as markup: use them for anything that a player wrote.
class RichText : public Widget {
 public:
  /// With a `width` of 0 only line breaks end a line.
  explicit RichText(TextStyle base = {}, double width = 0);

  RichText& setMarkup(std::string_view markup);
  RichText& setRuns(std::vector<TextRun> runs);
  RichText& setAlign(Align align);
  /// Lets the letters appear one after another, each fading in; 0 shows all at once.
  RichText& reveal(double lettersPerSecond);

  std::string shownText() const override;
  void draw(Canvas&) override;

 private:
  void layOut();

  TextStyle base_;
  double width_;
  Align align_ = Align::Left;
  std::vector<TextRun> runs_;
  std::shared_ptr<class TextBlock> block_;
  Running revealing_;
  double revealed_ = -1;  ///< seconds since the first letter; below 0 all letters are there
  double speed_ = 0;
};

}  // namespace platform
