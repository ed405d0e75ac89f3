#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

/// Buttons of which one is chosen: it is highlighted, takes no taps and shows its panel. They count from 1.
/// A member of the screen whose buttons it wires:
///
///   tabs_.wire(view, {{"biaoqian1", "beibao"}, {"biaoqian2", "kapai"}}, [this](int tab) { fill(tab); });
///   tabs_.select(1);
class Tabs {
 public:
  struct Tab {
    std::string button;
    std::string panel = {};  ///< none: the callback fills a panel that the tabs share
  };

  Tabs() = default;
  Tabs(const Tabs&) = delete;

  /// No tab is chosen until `select` is called.
  void wire(Widget& view, std::vector<Tab> tabs, std::function<void(int tab)> selected = {});
  /// Asks before a tap changes the tab.
  void allowIf(std::function<bool(int tab)> allowed) { allowed_ = std::move(allowed); }

  /// Shows a tab and calls back, unless it is the current one. A number without a button chooses none of
  /// them.
  void select(int tab);
  /// The same, also for the current tab.
  void reselect(int tab);
  int current() const { return current_; }

 private:
  Handle<Widget> view_;
  std::vector<Tab> tabs_;
  std::function<void(int)> selected_;
  std::function<bool(int)> allowed_;
  int current_ = 0;
};

}  // namespace app
