#pragma once
#include <algorithm>
#include <functional>
#include <ranges>
#include <string>

#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

struct PagerOptions {
  int perPage = 1;
  std::string text = {};     ///< the widget that reads "2/5", if there is one
  bool greysArrows = false;  ///< an arrow that leads nowhere is grey instead of hidden
  std::string previous = "zuo";
  std::string next = "you";
};

/// Turns the pages of a list with two arrows. Pages count from 1. A member of the screen whose arrows it
/// wires:
///
///   pager_.wire(view, {.perPage = 5, .text = "yema"}, [this] { fill(); });
///   ...
///   for (const auto& row : pager_.pageOf(rows)) list.addCell<RowCell>(row);   // in fill()
class Pager {
 public:
  Pager() = default;
  Pager(const Pager&) = delete;

  /// `turned` is called when the player has turned a page.
  void wire(Widget& view, PagerOptions options, std::function<void()> turned);

  /// Takes the length of the list and answers the part of it on the current page.
  template <std::ranges::sized_range Entries>
  auto pageOf(const Entries& entries) {
    setCount(int(std::ranges::size(entries)));
    return entries | std::views::drop(first()) | std::views::take(options_.perPage);
  }
  /// A page that no longer exists gives way to the last one.
  void setCount(int entries);
  /// Goes to a page without calling back. It may be set before the count is known.
  void setPage(int page);
  /// Hides both arrows while the player chooses entries of this page.
  void setLocked(bool locked);

  /// 1 also for an empty list, which has no pages.
  int page() const { return std::clamp(page_, 1, std::max(pages(), 1)); }
  int pages() const { return (count_ + options_.perPage - 1) / options_.perPage; }
  /// The place in the list of the page's first entry, from 0.
  int first() const { return (page() - 1) * options_.perPage; }

 private:
  void turn(int by);
  void draw();
  void drawArrow(const std::string& name, bool leadsOn);

  Handle<Widget> view_;
  PagerOptions options_;
  std::function<void()> turned_;
  int count_ = 0;
  int page_ = 1;
  bool locked_ = false;
};

}  // namespace app
