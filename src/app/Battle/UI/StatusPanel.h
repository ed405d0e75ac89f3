#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/RunResults.h"
#include "platform/scene/Task.h"

namespace platform {
class Effect;
}

namespace app {

class HeroData;

/// The hero's numbers. Hit points, shield and attack values follow the records; experience and energy count
/// when they have flown to their place.
class StatusPanel : public RunPart {
 public:
  explicit StatusPanel(RunParts& run);

  /// Redraws what had not arrived in the last room.
  void enterRoom();
  /// Redraws level and experience, and plays a level-up if the level has risen since the last time.
  void update_ExpPer();
  /// Redraws the energy; with `bChange` it pulses.
  void updateNengLiang(bool bChange = true);
  /// Shows or removes the warning of low hit points over the board.
  void checkWarnIng();
  void showWarning(bool on);

  /// Floats what a mushroom gave over the board.
  void piaoAttrui(FeedingGain getType, int getValue);

 private:
  void UpdateBasePlane(const HeroData& hero);
  Task playUpLevelEffect();
  Task PiaoAddAttributes();

  Handle<Effect> nengliangEffect_;
  int shownLevel_;
  int shownExp_ = 0;
  std::vector<int> addAttris_;  ///< what the last level gave, in the order of the hero's growth points
};

}  // namespace app
