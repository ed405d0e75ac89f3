#pragma once

namespace app {

/// `curState` of a monster's record.
struct MonsterState {
  enum Value : int {
    Hidden = 0,  ///< under a wall or a slab
    Shown = 1,
    Ghost = 3,
    Chest = 4,  ///< disguised as one
    Dead = 9,   ///< only in pushes
  };
};

}  // namespace app
