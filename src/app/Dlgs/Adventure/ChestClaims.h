#pragma once
#include <deque>
#include <functional>

#include "app/Base/Screen.h"
#include "app/Network/messages/SideModes.h"
#include "platform/scene/Node.h"

namespace app {

/// Claims chests for the screen that it is added to. The reply does not say which request it answers, so
/// the claims are answered in their order, and a reply to another screen is ignored.
class ChestClaims : public Screen<Node> {
 public:
  using Opened = std::function<void(const ClaimChestResult&)>;

  ChestClaims();

  /// `opened` is called on success only. `place` is the gate's in its chapter, or the lesson's row, from 1.
  void claimGate(int mapID, int place, Opened opened);
  void claimLesson(int trainId, int place, Opened opened);

 private:
  std::deque<Opened> waiting_;
};

}  // namespace app
