#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Tasks.h"

namespace app {

/// The row of an achievement at its current tier. The achievement must have a row in the sheet.
class AchievementUnit : public BaseSprite {
 public:
  AchievementUnit(int id, std::function<void(const RewardItem&)> claim);

  void setClaimEnabled(bool enabled);

 private:
  void updateInfoDisplay(const AchievementInfo& achievement);

  Layout& view_;
  RewardItem reward_;  ///< the gold or gems of that tier
};

}  // namespace app
