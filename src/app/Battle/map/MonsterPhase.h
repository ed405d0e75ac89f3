#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

class Monster;

/// The monsters' turns between two turns of the hero, in the order that the server has named.
class MonsterPhase : public RunPart {
 public:
  explicit MonsterPhase(RunParts& run);

  /// Whether the server has listed monsters for a phase that has yet to start.
  bool isAnnounced() const { return isRecvRoundMsg_ && !monGrids_.empty(); }
  /// The hero's action is over, and with it the hold that it is given. Starts the phase if one was announced,
  /// and else gives the turn back to him.
  void updateRound(Subscription hold);
  /// After a revive: closes the phase that the hero's death has stopped. One that was only announced will not
  /// start.
  void finishMonsterStep();
  /// The monster of that cell was covered: it takes no turn in the running phase.
  void removeMonsterBy_AddbaoziYun(int grid);

 private:
  void endTurn(Subscription hold);
  Task startAfterAlarm(Subscription hold, bool hasRound);
  Task startAfterAction();
  bool beginRound();
  Task playTurns();
  void closePhase();

  bool isRecvRoundMsg_ = false;
  std::vector<int> monGrids_;
  std::vector<Handle<Monster>> actMonsters_;  ///< one that was taken out leaves an empty handle
  Task turns_;
};

}  // namespace app
