#pragma once
#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

/// What monsters, their skills and their team ask of the room.
class MonsterHost {
 public:
  /// A monster's death has played: its held loot falls and its experience flies.
  virtual void monsterDied(int grid) = 0;
  /// A monster has left the board with its record: the doors, the puzzle and the sweep of a cleared room may
  /// go on.
  virtual void monsterLeft() = 0;
  /// A death keeps this until the monster has left, so that no wall is dug just before the sweep.
  virtual Subscription expectSweep() = 0;
  /// Offers the tutorial step that follows a kill, when all else has followed from it.
  virtual void CheckMonsterDeadedYindao() = 0;

  /// A wall now covers the monster on a cell: it takes no turn in the running phase.
  virtual void removeMonsterBy_AddbaoziYun(int grid) = 0;

 protected:
  ~MonsterHost() = default;
};

}  // namespace app
