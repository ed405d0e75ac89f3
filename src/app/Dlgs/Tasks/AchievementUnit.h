#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Tasks.h"

namespace app {

/// The row of an achievement at its current tier. The achievement must have a row in the sheet.
class AchievementUnit : public BaseSprite {
 public:
  AchievementUnit(int id, std::function<void(AchievementUnit&)> claim);

  int id() const { return achiInfo_.id; }
  /// The gold or gems of the tier that it shows.
  RewardItem getAwardTypeAndNum() const;
  void setClaimEnabled(bool enabled);

 private:
  void updateInfoDisplay(const AchievementInfo& achievement);
  int tier() const;

  AchievementInfo achiInfo_;
  Layout& view_;
};

}  // namespace app
