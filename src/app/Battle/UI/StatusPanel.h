#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/RunResults.h"
#include "platform/scene/Task.h"

namespace platform {
class Effect;
}

namespace app {

/// The hero's numbers: hit points, shield, attack values, experience and energy. Each operation redraws from
/// the records as they stand.
class StatusPanel : public RunPart {
 public:
  explicit StatusPanel(RunParts& run);

  /// Redraws all of them for a new room.
  void enterRoom();
  /// Redraws the attack values, the shield and the hit points.
  void UpdateBasePlane();
  /// Redraws the normal-attack button and the attack, magic and counter values.
  void UpdateAttText();
  /// Redraws the counter value alone.
  void UpdateFanjiText();
  void update_HPPer();
  /// Redraws the shield, and puts up or breaks its aura.
  void update_HuDunPer();
  /// Redraws level and experience, and plays a level-up if the level has risen since the last time.
  void update_ExpPer();
  /// Redraws the energy; with `bChange` it pulses.
  void updateNengLiang(bool bChange = true);
  /// Shows or removes the board's warning of low hit points.
  void checkWarnIng();

  /// Floats what a mushroom gave over the board.
  void piaoAttrui(FeedingGain getType, int getValue);

 private:
  Task playUpLevelEffect();
  Task PiaoAddAttributes();

  Handle<Effect> nengliangEffect_;
  int shownLevel_;
  int shownExp_ = 0;
  std::vector<int> addAttris_;  ///< what the last level gave, in the order of the hero's growth points
};

}  // namespace app
