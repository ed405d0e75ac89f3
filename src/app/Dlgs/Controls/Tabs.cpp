/*
 * Keeps one of several buttons chosen and shows the panel that belongs to it. A tap goes through
 * `allowed_` and then `select`, which drops the current tab; calls from code skip that question.
 */
#include "app/Dlgs/Controls/Tabs.h"

#include "platform/widgets/Button.h"

namespace app {

void Tabs::wire(Widget& view, std::vector<Tab> tabs, std::function<void(int)> selected) {
  view_ = view;
  tabs_ = std::move(tabs);
  selected_ = std::move(selected);
  // Matches no button, so a first `select(1)` is not taken for a repeat.
  current_ = 0;
  for (int number = 1; const Tab& tab : tabs_) {
    view.button(tab.button).onClick([this, number] {
      if (!allowed_ || allowed_(number)) select(number);
    });
    ++number;
  }
}

void Tabs::select(int tab) {
  if (tab != current_) reselect(tab);
}

void Tabs::reselect(int chosen) {
  current_ = chosen;
  std::string_view shownPanel;
  for (int number = 1; const Tab& tab : tabs_) {
    const bool isChosen = number++ == chosen;
    view_->button(tab.button).setChosen(isChosen);
    if (isChosen) shownPanel = tab.panel;
  }
  // By name, since several tabs may share one panel.
  for (const Tab& tab : tabs_)
    if (!tab.panel.empty()) view_->widget(tab.panel).setVisible(tab.panel == shownPanel);
  // Comes last, so the callback finds the new `current()`, button and panel in place.
  if (selected_) selected_(chosen);
}

}  // namespace app
