#pragma once
#include <string_view>
#include <utility>

#include "platform/widgets/Panel.h"

namespace look {

/// A page of samples with captions, set from left to right and from the top down:
///
///   Page& page = Page::open();
///   page.heading("cells");
///   page.show<ItemGrid>("empty");
class Page : public platform::Panel {
 public:
  /// Covers the running scene.
  static Page& open();

  /// Starts a new group on a new line.
  void heading(std::string_view text);
  /// An empty place of that size, for a sample that has no size of its own.
  platform::Node& place(std::string_view caption, platform::Vec2 size);
  template <class T>
  T& show(std::string_view caption, platform::NodePtr<T> sample) {
    T& it = place(caption, sample->box().size).adopt(std::move(sample));
    it.center();
    return it;
  }
  template <class T, class... Args>
  T& show(std::string_view caption, Args&&... args) {
    return show(caption, platform::make<T>(std::forward<Args>(args)...));
  }

 private:
  void breakLine();

  platform::Vec2 next_;  ///< from the upper left corner, y downward
  double lineHeight_ = 0;
};

}  // namespace look
