#pragma once
#include <set>

#include "app/Base/ReplyQueue.h"
#include "app/Network/messages/SideModes.h"

namespace app {

/// Claims chests for the screen that it is added to. A reply to another screen is ignored.
class ChestClaims : public ReplyQueue<ClaimChestResult> {
 public:
  using Opened = Answered;

  /// `opened` is called on success only. `place` is the gate's in its chapter, or the lesson's row, from 1.
  void claimGate(int mapID, int place, Opened opened);
  void claimLesson(int trainId, int place, Opened opened);

 private:
  void claim(const ClaimChest& request, Opened opened);

  std::set<int> openedGates_;
};

}  // namespace app
