#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Tasks.h"

namespace app {

/// The row of an achievement at its current tier. The achievement must have a row in the sheet.
class AchievementUnit : public BaseSprite {
 public:
  AchievementUnit(int id, std::function<void()> claim);

  /// The gold or gems of a tier, from 1.
  static RewardItem rewardOf(int id, int tier);
  void setClaimEnabled(bool enabled);

 private:
  void updateInfoDisplay(const AchievementInfo& achievement);

  Layout& view_;
};

}  // namespace app
