#pragma once

namespace app {

/// Rows of the buff sheet that several parts know by name, or that change the hero's numbers.
struct BuffId {
  enum Row : int {
    Embers = 26,
    Immune = 52,
    Stealth = 63,     ///< no monster attacks the hero
    StolenGold = 66,  ///< its amount is all the gold that a monster has taken so far
    Plating = 74,     ///< a monster keeps its armour from turn to turn
    Burning = 201,
    Frozen = 202,
    Weakness = 203,
    Poisoned = 205,
    Stunned = 206,
    Regenerating = 207,
    Hardened = 208,
    Thorns = 209,
    Haste = 210,
    Petrified = 254,
    Bleeding = 255,
    Strength = 257,
    IronWall = 258,
    FreeCards = 264,
    AttackUp = 313,
    MagicUp = 317,
    Enraged = 402,  ///< a monster's attack, in percent
    AttackDown = 405,
    MagicDown = 406,
    ShieldRegainedDown = 407,
  };
};

}  // namespace app
