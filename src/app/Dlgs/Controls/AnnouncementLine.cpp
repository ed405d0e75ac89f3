/*
 * Turns a text widget into a ticker: announcements that arrive through the listener start it just
 * right of the screen and move it left until it has gone, then blank it.
 */
#include "app/Dlgs/Controls/AnnouncementLine.h"

#include "app/Network/messages/Chat.h"
#include "platform/scene/Stage.h"

namespace app {

namespace {

constexpr double kMargin = 5;
constexpr double kRate = 156.5;  ///< units a second, over a path one screen longer than the text moves
constexpr double kClearDelay = 0.02;

}  // namespace

AnnouncementLine::AnnouncementLine(Text& line) : line_(line) {
  // Measured before the text is emptied and the anchor changed, so the line keeps its height.
  const Vec2 left{line.position().x, line.box().center().y};
  line.set("").setFrame({}).setAnchor({0, 0.5}).setPosition(left).setVisible(true);
}

void AnnouncementLine::addCommand() {
  listen<Announcement>([this](const Announcement& push) { announce(push.text); });
}

void AnnouncementLine::announce(const std::string& text) {
  Text& line = *line_;
  const double start = stage.size().x + kMargin;
  const double width = line.set(text).size().x;
  // Otherwise the old run would go on moving the line and blank the new text at its end.
  line.stopActions();
  line.setPosition({line.parent()->fromScreen({start, 0}).x, line.position().y});
  // On a screen 995 wide start is 1000; a text 1130 wide then moves 2130 units in 3130 / 156.5 =
  // 20 seconds.
  line.run(sequence(moveBy((2 * start + width) / kRate, {-(start + width), 0}), delay(kClearDelay),
                    call([&line] { line.set(""); })));
}

}  // namespace app
