#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Items/TieredRewards.h"

namespace app {

/// A level of the trial track.
class TaskAwardBar : public BaseSprite {
 public:
  /// `goOn` is the button of a level that is not reached yet.
  TaskAwardBar(int lev, std::function<void()> goOn);

 private:
  void onGetAwardBtn();
  void onGetJiXuAwardBtn();

  int lev_;
  Layout& view_;
  TieredRewards rewards_;
};

}  // namespace app
