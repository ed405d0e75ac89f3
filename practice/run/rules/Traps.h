#pragma once
#include "practice/run/Play.h"

namespace practice::run {

struct TrapShot {
  int element = 0;  ///< 0: there is no trap, or it has no target
  Grids traps;      ///< in the order in which they fire
  Grids hit;
};

/// Sets off the trap on a cell. `target`: the monster that the player has chosen for a blade.
TrapShot fireTrap(Play& play, int grid, int target);
/// Uncovers the cells and kills every monster on them.
void devastate(Play& play, const Grids& grids);

}  // namespace practice::run
