/*
 * Lays out runs of styled text in a block and can reveal it letter by letter. Markup is turned
 * into runs first; new runs or another alignment build a new block, whose size the widget takes
 * over. During a reveal a frame callback adds up seconds in revealed_, and draw() converts them to
 * letters.
 */
#include "platform/widgets/RichText.h"

#include "platform/text/Markup.h"
#include "platform/text/TextBlock.h"

namespace platform {

namespace {

constexpr double kFadeIn = 0.2;  // seconds, of one revealed letter

}  // namespace

RichText::RichText(TextStyle base, double width) : base_(std::move(base)), width_(width) {
  setAnchor({0.5, 0.5});
}

RichText& RichText::setMarkup(std::string_view markup) {
  return setRuns(parseMarkup(markup, base_));
}

RichText& RichText::setRuns(std::vector<TextRun> runs) {
  runs_ = std::move(runs);
  layOut();
  return *this;
}

RichText& RichText::setAlign(Align align) {
  align_ = align;
  layOut();
  return *this;
}

void RichText::layOut() {
  block_ = std::make_shared<TextBlock>(runs_, width_, align_);
  setSize(block_->size());
  changed();
}

RichText& RichText::reveal(double lettersPerSecond) {
  revealing_.stop();
  speed_ = lettersPerSecond;
  revealed_ = speed_ > 0 ? 0 : -1;
  if (revealed_ < 0) return *this;
  revealing_ = everyFrame([this](double dt) {
    revealed_ += dt;
    changed();
    // The last letter needs its fade too: 40 letters at 20 a second end after 2 + 0.2 seconds.
    if (block_ && revealed_ < double(block_->letters()) / speed_ + kFadeIn) return;
    revealed_ = -1;
    revealing_.stop();
  });
  return *this;
}

std::string RichText::shownText() const {
  std::string text;
  for (const TextRun& run : runs_) text += run.text;
  return text;
}

void RichText::draw(Canvas& canvas) {
  if (!block_) return;
  // Both in letters: at 20 a second, half a second gives 10, and the fade spans 4.
  const Reveal reveal{revealed_ * speed_, kFadeIn * speed_};
  block_->draw(canvas, *this, {}, revealed_ >= 0 ? &reveal : nullptr);
}

}  // namespace platform
