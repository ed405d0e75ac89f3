#pragma once
#include "app/Battle/Shared/RunPart.h"

namespace app {

/// Offers the steps of the tutorial that belong to a room, when they are due.
class RoomTutorial : public RunPart {
 public:
  explicit RoomTutorial(RunParts& run);

  /// Offers the first open step that fits the room just entered.
  void enter();
  /// On the tutorial gate the hint tells what each room is about.
  void showGateHint();

  /// A wall has got the mark of a hidden monster.
  void monsterMarked();
  void CheckMonsterDeadedYindao();
  void lastMonsterDied();
  void sweepStarted();

 private:
  struct Trigger;

  bool isDue(const Trigger& trigger) const;
  /// False if the step is not due.
  bool offer(const Trigger& trigger);
  /// The first cell on whose bare floor a monster stands, or `kNoGrid`.
  int monsterInView() const;
};

}  // namespace app
