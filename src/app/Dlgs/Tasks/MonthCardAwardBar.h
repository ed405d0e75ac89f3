#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

/// A day of the sign-in with its rewards: claimed, to be claimed today, or locked.
class MonthCardAwardBar : public BaseSprite {
 public:
  explicit MonthCardAwardBar(int dayInd);
};

}  // namespace app
