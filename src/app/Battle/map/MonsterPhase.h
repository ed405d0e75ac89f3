#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "platform/time/Task.h"

namespace app {

class Monster;

/// The monsters' turns between two turns of the hero, in the order that the server has named.
class MonsterPhase : public RunPart {
 public:
  explicit MonsterPhase(RunParts& run);

  /// The hero's action is over. Starts the phase if one was announced, and else gives the turn back to him.
  void updateRound();
  /// Closes the phase, also after a revive: the monsters take their next intents and the hero his turn.
  void finishMonsterStep();
  /// After a revive: a phase that was announced and has not started will not.
  void forgetAnnouncedPhase() { isRecvRoundMsg_ = false; }
  /// The monster of that cell was covered: it takes no turn in the running phase.
  void removeMonsterBy_AddbaoziYun(int grid);

 private:
  void setStepMonstersNum();
  Task playTurns();

  bool isRecvRoundMsg_ = false;
  std::vector<int> monGrids_;
  std::vector<Handle<Monster>> actMonsters_;  ///< one that was taken out leaves an empty handle
  Task turns_;
};

}  // namespace app
