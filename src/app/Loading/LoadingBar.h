#pragma once
#include <array>

#include "app/app.h"
#include "platform/scene/Handle.h"

namespace platform {
class Layout;
}

namespace app {

/// The bar of the loading screen with its number, and the nine figures that appear along it.
class LoadingBar {
 public:
  explicit LoadingBar(Layout& view) : view_(view) {}

  /// Starts anew with so many steps to go, at least 100. The bar is full two steps before the end.
  void setCount(int steps);
  void advance(int steps = 1);
  void show(double percent);

 private:
  static constexpr int kDecorations = 9;
  void showNumber(int percent);
  void addDecoration(int number);

  Layout& view_;
  int count_ = 0;
  int done_ = 0;
  int shown_ = 0;  ///< decorations on the bar
  std::array<int, kDecorations> decorations_{};
};

}  // namespace app
