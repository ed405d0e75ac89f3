/*
 * Collects what the keyboard sends into a text and draws it with a blinking caret at its end.
 * Opening hands the keyboard a set of callbacks: letters given to type() join the text, while
 * those given to compose() only replace the unfinished part behind it. Changes of the words or
 * their look go through textChanged(), which drops the laid-out block, and draw() builds a new
 * one. Giving the keyboard back and losing it both end in closed(), which stops the caret and
 * drops the unfinished letters.
 */
#include "platform/widgets/TextField.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/base/Guard.h"
#include "platform/scene/Keyboard.h"
#include "platform/scene/Touch.h"
#include "platform/text/TextBlock.h"
#include "platform/text/Utf8.h"
#include "platform/widgets/Layout.h"

namespace platform {

namespace {

constexpr double kMargin = 12;  // between the field's edge and its words
constexpr double kBlink = 0.5;  // seconds
constexpr double kCaretWidth = 2;

std::string dots(std::string_view text) {
  std::string dots;
  for (size_t i = toLetters(text).size(); i > 0; i--) dots += "●";
  return dots;
}

/// The fields below a node that the player sees, in the order of the layout.
void addShownFields(const Node& node, std::vector<TextField*>& fields) {
  // A hidden node is skipped with all below it, so the tab key can't lead into a hidden panel.
  for (Node* child : node.children()) {
    if (!child->visible()) continue;
    if (auto* field = dynamic_cast<TextField*>(child)) fields.push_back(field);
    addShownFields(*child, fields);
  }
}

}  // namespace

TextField::TextField() {
  // A touch beside the field, which nobody else took, gives the keyboard back.
  const auto isMine = [this](Vec2 point) { return contains(fromScreen(point)); };
  // The handlers outlive this constructor, so `began` holds `isMine` by copy; a reference to it
  // would dangle.
  onTouch({.claims = isMine,
           .began =
               [=, this](const Touch& touch) {
                 if (!isMine(touch.point)) close();
               },
           .ended = [this](const Touch&) { open(); },
           .everywhere = true});
}

TextField& TextField::set(std::string_view text) {
  text_ = text;
  composing_.clear();
  textChanged();
  return *this;
}

TextField& TextField::setStyle(TextStyle style) {
  style_ = std::move(style);
  textChanged();
  return *this;
}

TextField& TextField::setPlaceholder(std::string_view text, Color color) {
  placeholder_ = text;
  placeholderColor_ = color;
  textChanged();
  return *this;
}

TextField& TextField::setSecret(bool secret) {
  secret_ = secret;
  textChanged();
  return *this;
}

TextField& TextField::setMaxLetters(int letters) {
  maxLetters_ = letters;
  return *this;
}

TextField& TextField::on(Events events) {
  events_ = std::move(events);
  return *this;
}

bool TextField::isOpen() const {
  return hasKeyboard(*this);
}

void TextField::open() {
  if (isOpen()) return;
  takeKeyboard(*this, {.typed = [this](std::string_view letters) { type(letters); },
                       .composing = [this](std::string_view letters) { compose(letters); },
                       .erased = [this] { erase(); },
                       .entered =
                           [this] {
                             // Closes first, so that `closed` is told before `entered` and this
                             // call can't close a field that the `entered` handler opens.
                             close();
                             tell(events_.entered);
                           },
                       .tabbed = [this] { openNext(); },
                       .lost = [this] { closed(); }});
  caretShown_ = true;
  // A blink keeps the block, because the caret is drawn apart from the words.
  blinking_ = every(kBlink, [this] {
    caretShown_ = !caretShown_;
    changed();
  });
  textChanged();
  tell(events_.opened);
}

void TextField::close() {
  if (!isOpen()) return;
  releaseKeyboard(*this);
  closed();
}

void TextField::closed() {
  blinking_.stop();
  caretShown_ = false;
  composing_.clear();
  textChanged();
  tell(events_.closed);
}

void TextField::openNext() {
  const Node* layout = parent();
  while (layout->parent() && !dynamic_cast<const Layout*>(layout)) layout = layout->parent();
  std::vector<TextField*> fields;
  addShownFields(*layout, fields);
  // The last field leads back to the first. A field that isn't among the shown ones has no next
  // one.
  const auto own = std::ranges::find(fields, this);
  if (own == fields.end()) return;
  (own + 1 == fields.end() ? fields.front() : *(own + 1))->open();
}

void TextField::type(std::string_view letters) {
  composing_.clear();
  std::u32string fresh = toLetters(letters);
  std::erase_if(fresh, [](char32_t letter) { return letter < U' '; });
  if (maxLetters_ > 0) {
    // With a limit of 8 and 6 letters taken, 5 fresh ones are cut to 2. The inner min keeps the
    // unsigned subtraction from wrapping round when set(), which knows no limit, has put in more:
    // 10 taken give 8 - 8 = 0.
    const size_t limit = size_t(maxLetters_), taken = toLetters(text_).size();
    fresh.resize(std::min(fresh.size(), limit - std::min(taken, limit)));
  }
  const std::string inserted = toUtf8(fresh);
  text_ += inserted;
  textChanged();
  if (!inserted.empty()) tell(events_.inserted, inserted);
}

void TextField::erase() {
  if (text_.empty()) return;
  std::u32string letters = toLetters(text_);
  letters.pop_back();
  const std::string rest = toUtf8(letters);
  // The tail that the shorter text lacks, taken before `text_` is overwritten. For "aé" the rest
  // has 1 byte and the tail 2. The min keeps substr() from throwing should the rest come out
  // longer.
  const std::string deleted = text_.substr(std::min(rest.size(), text_.size()));
  text_ = rest;
  textChanged();
  tell(events_.deleted, deleted);
}

void TextField::compose(std::string_view letters) {
  composing_ = letters;
  textChanged();
}

void TextField::textChanged() {
  block_.reset();
  changed();
}

std::string TextField::shownText() const {
  if (text_.empty() && !isOpen()) return placeholder_;
  return secret_ ? dots(text_) : text_;
}

void TextField::draw(Canvas& canvas) {
  Panel::draw(canvas);
  if (!block_) {
    std::vector<TextRun> runs{{secret_ ? dots(text_) : text_, style_},
                              {secret_ ? dots(composing_) : composing_, style_}};
    runs[1].style.color.a = 160;
    if (text_.empty() && composing_.empty() && !isOpen()) {
      runs[0].text = placeholder_;
      runs[0].style.color = placeholderColor_;
    }
    block_ = std::make_shared<TextBlock>(std::move(runs), 0, Align::Left);
  }

  // Long words slide to the left, so that their end with the caret stays in view.
  const double room = size().x - 2 * kMargin - kCaretWidth;
  // In a field 200 wide the room is 200 - 24 - 2 = 174. Words that end at 210 start at 12 + (174 -
  // 210) = -24, which puts the caret at 187; words that end at 100 start at 12.
  const double end = block_->caret(block_->letters());
  const Vec2 corner{kMargin + std::min(0.0, room - end), std::round((size().y - block_->size().y) / 2)};
  canvas.beginClip({{kMargin / 2, 0}, size() - Vec2{kMargin, 0}});
  block_->draw(canvas, *this, corner);
  if (caretShown_) {
    const double height = block_->size().y;
    canvas.rectangle({{corner.x + end + 1, corner.y}, {kCaretWidth, height}}, style_.color);
  }
  canvas.endClip();
}

}  // namespace platform
