#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

/// Hands the turn over. Each of the three sequences that give it to the hero releases its hold of the input
/// at its end, and then checks for his death: in the same call, or 0.4 s later if it gave him a buff.
class HeroTurn : public RunPart {
 public:
  explicit HeroTurn(RunParts& run);

  /// After the monster phase.
  Task heroStepAction();
  /// After an action that no monster phase follows.
  Task heroStepActionOnly(Subscription hold);
  /// After a skill on himself.
  Task heroStepSpellToOwner(Subscription hold);

  /// Damage over time, and the buffs of marks.
  void heroCheckMarkBufFRound();
  /// Announces the monsters' turn. Ends when the first of them may act.
  Task monsterStepAction();

 private:
  /// Shows where the last action has left him, and takes his damage over time.
  void settle();
  /// What a new round ends and gives.
  void beginRound();
  void freeInput(Subscription hold);
};

}  // namespace app
