#pragma once
#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

/// What monsters, their skills and their team ask of the room.
class MonsterHost {
 public:
  /// A monster's death has played: its held loot falls and its experience flies.
  virtual void checkMonsterDrop_monsterStep(int grid) = 0;
  /// Lets a further gain of experience fly from the cell.
  virtual void checkMonsterEquip(int grid) = 0;
  /// Offers the tutorial step that follows a kill.
  virtual void CheckMonsterDeadedYindao() = 0;

  // After a monster has left the board with its record, in this order.

  /// Once no monster lives, opens the doors or lets the puzzle go on.
  virtual void RemoveRoomDoors() = 0;
  /// Lets the puzzle look at the monsters again; also at the end of the monster phase.
  virtual void ResetRoomResult() = 0;
  /// Starts the sweep of a cleared room, if the server has announced it and no monster lives.
  virtual void checkPefectPassgate() = 0;
  /// A death keeps this until it has called that, so that no wall is dug just before the sweep.
  virtual Subscription expectSweep() = 0;

  /// A wall now covers the monster on a cell: it takes no turn in the running phase.
  virtual void removeMonsterBy_AddbaoziYun(int grid) = 0;

 protected:
  ~MonsterHost() = default;
};

}  // namespace app
