#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

/// Hands the turn over. Each of the three sequences that give it to the hero ends with free input and the
/// death check: in the same call, or 0.4 s later if it gave him a buff.
class HeroTurn : public RunPart {
 public:
  explicit HeroTurn(RunParts& run);

  /// After the monster phase.
  Task heroStepAction();
  /// After an action that no monster phase follows.
  Task heroStepActionOnly();
  /// After a skill on himself.
  Task heroStepSpellToOwner();

  /// Damage over time, and the buffs of marks.
  void heroCheckMarkBufFRound();
  /// Blocks the input and announces the monsters' turn. Ends when the first of them may act.
  Task monsterStepAction();

 private:
  /// Shows where the last action has left him, and takes his damage over time.
  void settle();
  /// What a new round ends and gives; then the input is free.
  void beginRound();
  void freeInput();
};

}  // namespace app
