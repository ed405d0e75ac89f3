/*
 * Sets samples like words on a page: a cursor, `next_`, moves right past each sample, and a line
 * breaks when the next one would not fit. The cursor counts downward from the top, while nodes are
 * placed with y upward, so heights are subtracted from the page's own.
 */
#include "tools/look/Page.h"

#include <algorithm>

#include "platform/scene/Stage.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

using namespace platform;

namespace look {

namespace {

constexpr double kGap = 12;
constexpr double kHeading = 40;
constexpr double kCaption = 24;

Text& addLabel(Node& page, std::string_view text, int size) {
  TextStyle style = textStyle("body");
  style.size = size;
  return page.add<Text>(text, style);
}

}  // namespace

Page& Page::open() {
  Page& page = stage.scene().add<Page>();
  page.setSize(stage.size());
  page.add<Layout>("pageUI.json").center();
  return page;
}

// Right after a break `lineHeight_` is 0, so breaking again moves nothing and leaves no empty
// line.
void Page::breakLine() {
  next_ = {0, next_.y + lineHeight_};
  lineHeight_ = 0;
}

void Page::heading(std::string_view text) {
  breakLine();
  addLabel(*this, text, 26).setAnchor({0, 1}).setPosition({kGap, size().y - next_.y - kGap});
  next_.y += kHeading;
}

Node& Page::place(std::string_view caption, Vec2 room) {
  // On a page 720 wide, two samples of 340 fit, as the second ends at 352 + 12 + 340 = 704; a
  // third breaks the line.
  if (next_.x + kGap + room.x > size().x) breakLine();
  const Vec2 corner{next_.x + kGap, size().y - next_.y - kGap - room.y};
  Node& place = add<Node>().setSize(room).setPosition(corner).setName(std::string(caption));
  addLabel(*this, caption, 17)
      .setFrame({room.x + kGap, kCaption})
      .setPosition(corner + Vec2{room.x, -kCaption} / 2);
  next_.x += kGap + room.x;
  lineHeight_ = std::max(lineHeight_, kGap + room.y + kCaption);
  return place;
}

}  // namespace look
