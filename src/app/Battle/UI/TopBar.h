#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace platform {
class Layout;
}

namespace app {

/// The counters of a run (room, layer, round, crystals, gold) and the server's announcements.
class TopBar : public RunPart {
 public:
  explicit TopBar(RunParts& run);

  /// Names the room and its layer, counts the rounds from 0, and redraws the gold.
  void enterRoom();
  /// Counts one more round.
  void tmUpRoundTxt();
  /// Redraws the gold.
  void updateMoney();

  int curRound() const { return curRound_; }

 private:
  void showRound(int round);
  void mapUpdateName();
  Task showGoldWithoutFlight();

  Layout& view_;
  int curRound_ = 0;
  int goldChanges_ = 0;
};

}  // namespace app
