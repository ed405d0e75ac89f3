#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// A day of the sign-in with its rewards: claimed, to be claimed today, or locked.
class MonthCardAwardBar : public BaseSprite {
 public:
  explicit MonthCardAwardBar(int dayInd);

  /// After a successful claim: the mark takes its place.
  void setVisibleBtn();

 private:
  void showState(std::string_view widget);

  Layout& view_;
};

}  // namespace app
