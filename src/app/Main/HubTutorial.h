#pragma once
#include <deque>
#include <functional>

#include "app/Base/BaseLayer.h"
#include "app/Main/HubView.h"
#include "platform/scene/Task.h"

namespace app {

/// The steps of the tutorial that play on the hub itself, and when each is due. Their spotlights lie below
/// all dialogs, so a step waits until the hub is free, and several play one after the other.
class HubTutorial : public BaseLayer {
 public:
  /// `isCovered` tells whether a dialog lies over the hub or is about to.
  HubTutorial(Handle<HubHost> hub, HubView& view, std::function<bool()> isCovered);

  /// Goes on with the introduction: the first run, the first gift, the tasks, the hall.
  void EnterYindao();
  /// Points at the family page once the first task is claimed. Returns whether that step is due.
  bool checkFamilyRoad();
  /// Sends the player back into the maze once he has seen the family road.
  void CheckYindaoQianghuaEquip();
  /// Presents each open feature that has not been presented yet.
  void presentUnlocks();
  void onPageBuilt(HubArea page);

 private:
  void ask(int step, double delay);
  Task playDue();
  void start(int step);

  Handle<HubHost> hub_;
  HubView& view_;
  std::function<bool()> isCovered_;
  std::deque<int> due_;
};

}  // namespace app
