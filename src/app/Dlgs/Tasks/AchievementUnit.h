#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Tasks.h"

namespace app {

/// The row of an achievement at its current tier. The achievement must have a row in the sheet.
class AchievementUnit : public BaseSprite {
 public:
  AchievementUnit(const AchievementInfo& achievement, std::function<void(AchievementUnit&)> claim);

  int id() const { return achiInfo_.id; }
  /// The gold or gems of the tier that it shows.
  RewardItem getAwardTypeAndNum() const;

  void updateInfoDisplay(const AchievementInfo& achievement);
  void setClaimEnabled(bool enabled);

 private:
  int tier() const;

  AchievementInfo achiInfo_;
  Layout& view_;
};

}  // namespace app
