#pragma once

namespace app {

/// Rows of the buff sheet that several parts of a run know by name.
struct BuffId {
  enum Row : int {
    Immune = 52,
    StolenGold = 66,  ///< its amount is all the gold that a monster has taken so far
    Plating = 74,     ///< a monster keeps its armour from turn to turn
    Burning = 201,
    Frozen = 202,
    Poisoned = 205,
    Bleeding = 255,
    Strength = 257,
    IronWall = 258,
  };
};

}  // namespace app
