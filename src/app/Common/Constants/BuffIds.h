#pragma once

namespace app {

/// Rows of the buff sheet that several parts of a run know by name, or that change the hero's numbers.
struct BuffId {
  enum Row : int {
    Immune = 52,
    StolenGold = 66,  ///< its amount is all the gold that a monster has taken so far
    Plating = 74,     ///< a monster keeps its armour from turn to turn
    Burning = 201,
    Frozen = 202,
    Weakness = 203,
    Poisoned = 205,
    Bleeding = 255,
    Strength = 257,
    IronWall = 258,
    AttackUp = 313,
    MagicUp = 317,
    AttackDown = 405,
    MagicDown = 406,
    ShieldRegainedDown = 407,
  };
};

}  // namespace app
