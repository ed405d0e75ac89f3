#pragma once
#include <string>
#include <string_view>
#include <utility>

#include "app/app.h"
#include "platform/widgets/Widget.h"

// Small steps of filling a layout that many screens take.
namespace app {

/// Makes a new cell the only thing in a holder, in its middle.
template <class Cell, class... Args>
Cell& showIn(Node& holder, Args&&... args) {
  holder.removeChildren();
  Cell& cell = holder.add<Cell>(std::forward<Args>(args)...);
  cell.center();
  return cell;
}

/// Shows the one of "<name>1" to "<name><count>" with this number, or none.
void showNumbered(Widget& view, std::string_view name, int count, int shown);

/// Switches a selection frame that fades in and goes at once.
void fadeInMark(Node& mark, bool shown);

/// Words in a colour such as "#FF37732F", as markup.
std::string coloredMarkup(std::string_view words, std::string_view color);

}  // namespace app
