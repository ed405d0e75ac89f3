/*
 * Shows text in one base style, plain or as markup, at its own size or in a frame. Changes go
 * through textChanged(), which drops the laid-out block. With a frame height the size is known and
 * layout waits for extent(); otherwise it happens at once, because the size comes from it.
 * layOut() tries smaller letters until the words fit, while style_ keeps the size asked for.
 */
#include "platform/widgets/Text.h"

#include <algorithm>
#include <cmath>

#include "platform/text/Markup.h"
#include "platform/text/TextBlock.h"

namespace platform {

Text::Text(std::string_view text, TextStyle style) : Text() {
  style_ = std::move(style);
  set(text);
}

Text& Text::show(std::string text, bool isMarkup) {
  if (text == text_ && isMarkup == isMarkup_) return *this;
  text_ = std::move(text);
  isMarkup_ = isMarkup;
  textChanged();
  return *this;
}

std::vector<TextRun> Text::runs(const TextStyle& style) const {
  if (isMarkup_) return parseMarkup(text_, style);
  return {{text_, style}};
}

std::string Text::shownText() const {
  std::string words;
  // Goes through runs(), so markup is parsed and its tags stay out of the result.
  for (const TextRun& run : runs(style_)) words += run.text;
  return words;
}

Text& Text::setStyle(TextStyle style) {
  if (style == style_) return *this;
  style_ = std::move(style);
  textChanged();
  return *this;
}

Text& Text::setColor(Color color) {
  if (color == style_.color) return *this;
  style_.color = color;
  textChanged();
  return *this;
}

Text& Text::setFrame(Vec2 size) {
  frame_ = size;
  textChanged();
  return *this;
}

Text& Text::setAlign(Align align, VerticalAlign verticalAlign) {
  align_ = align;
  verticalAlign_ = verticalAlign;
  textChanged();
  return *this;
}

void Text::textChanged() {
  block_.reset();
  if (frame_.y > 0) {
    setSize(frame_);  // the words are laid out when somebody sees them
  } else {
    layOut();
    // A frame with only a width wraps the words there and takes its height from them.
    setSize({frame_.x > 0 ? frame_.x : block_->size().x, block_->size().y});
  }
  changed();
}

/// Cuts off what a frame could not show even in the narrowest letters.
static std::vector<TextRun> limitedTo(Vec2 frame, double smallestSize, std::vector<TextRun> runs) {
  constexpr double kMostBytesAcross = 4;  // in the width of one square letter: narrow letters or long codes
  constexpr double kMostBytes = 1 << 30;  // a frame may be as large as a damaged layout says
  // A frame of 100 by 40 with letters of 10 allows 6 lines of 11 letters, 264 bytes in all.
  const double lines = frame.y / smallestSize + 2, across = frame.x / smallestSize + 1;
  // Clamped before the conversion, since a double too large for size_t has no defined result.
  size_t room = size_t(std::clamp(lines * across * kMostBytesAcross, 0.0, kMostBytes));
  for (TextRun& run : runs) {
    // A cut must not split a UTF-8 character: with room for 5 bytes of two 3-byte characters, the
    // end steps back to 3.
    size_t end = std::min(run.text.size(), room);
    while (end > 0 && end < run.text.size() && (run.text[end] & 0xC0) == 0x80) --end;
    // Uses up the room by the uncut length, so once a run is cut the later ones become empty.
    room -= std::min(run.text.size(), room);
    run.text.resize(end);
  }
  return runs;
}

void Text::layOut() const {
  constexpr double kSmallest = 0.5;  // of the size asked for
  TextStyle style = style_;
  // Size 20 is tried at 20, 19 and so on down to 10, and that last block stays even if it does not
  // fit.
  while (true) {
    std::vector<TextRun> shown = runs(style);
    if (frame_.y > 0) shown = limitedTo(frame_, std::max(1.0, style_.size * kSmallest), std::move(shown));
    block_ = std::make_shared<TextBlock>(std::move(shown), frame_.x, align_);
    const Vec2 size = block_->size();
    // A low frame alone does not shrink a single line: at size 20, a height up to 28 passes in a
    // frame of 24.
    if (frame_.y <= 0 || (size.y <= std::max(frame_.y, style_.size * 1.4) && size.x <= frame_.x + 1)) return;
    if (style.size <= style_.size * kSmallest) return;
    --style.size;
  }
}

Vec2 Text::extent() const {
  if (!block_) layOut();
  return block_->size();
}

void Text::draw(Canvas& canvas) {
  if (text_.empty()) return;
  // extent() also builds the block drawn below. The room is negative where the words exceed the
  // widget, and they then reach over its edge.
  const Vec2 room = size() - extent();
  const double x = align_ == Align::Left ? 0 : align_ == Align::Center ? room.x / 2 : room.x;
  const double y = verticalAlign_ == VerticalAlign::Top      ? room.y
                   : verticalAlign_ == VerticalAlign::Middle ? room.y / 2
                                                             : 0;
  block_->draw(canvas, *this, {std::round(x), std::round(y)});
}

}  // namespace platform
