/*
 * Keeps a page number and an entry count, and redraws arrows and page text after each change. Call
 * wire first, since drawing needs its view and options.
 */
#include "app/Dlgs/Controls/Pager.h"

#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void Pager::wire(Widget& view, PagerOptions options, std::function<void()> turned) {
  view_ = view;
  options_ = std::move(options);
  turned_ = std::move(turned);
  view.button(options_.previous).onClick([this] { turn(-1); });
  view.button(options_.next).onClick([this] { turn(+1); });
  draw();
}

void Pager::setCount(int entries) {
  count_ = entries;
  // Stores the clamped page: when 11 entries at 5 a page shrink to 10, page 3 becomes 2 and stays
  // 2 if the list grows again.
  page_ = page();
  draw();
}

void Pager::setPage(int page) {
  page_ = page;
  draw();
}

void Pager::setLocked(bool locked) {
  locked_ = locked;
  draw();
}

void Pager::turn(int by) {
  setPage(page() + by);
  turned_();
}

void Pager::draw() {
  drawArrow(options_.previous, page() > 1);
  drawArrow(options_.next, page() < pages());
  // An empty list reads "0/0", though page() answers 1.
  if (!options_.text.empty()) view_->text(options_.text).set(std::min(page(), pages()), "/", pages());
}

void Pager::drawArrow(const std::string& name, bool leadsOn) {
  view_->button(name).setUsable(leadsOn).setVisible(!locked_ && (leadsOn || options_.greysArrows));
}

}  // namespace app
