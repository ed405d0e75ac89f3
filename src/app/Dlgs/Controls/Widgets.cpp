/*
 * Small helpers that switch numbered widgets, fade a mark in and wrap words in colour markup.
 */
#include "app/Dlgs/Controls/Widgets.h"

#include "platform/scene/Action.h"
#include "platform/widgets/Text.h"

namespace app {

void showNumbered(Widget& view, std::string_view name, int count, int shown) {
  for (int number = 1; number <= count; ++number)
    view.widget(concat(name, number)).setVisible(number == shown);
}

void fadeInMark(Node& mark, bool shown) {
  constexpr double kSeconds = 0.2;
  // A fade still running from an earlier call would go on changing the opacity against the new
  // one.
  mark.stopActions();
  mark.setVisible(shown);
  if (shown) mark.setOpacity(0).run(fadeIn(kSeconds));
}

std::string coloredMarkup(std::string_view words, std::string_view color) {
  return concat("<div fontcolor=", color, ">", words, "</div>");
}

}  // namespace app
