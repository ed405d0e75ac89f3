#pragma once

namespace app {

/// What a tap met. These are no element ids, though some are equal to one.
enum class PickGood {
  Nothing = 0,  ///< or a door
  Chest = 6,
  Blessing = 7,
  CardReward = 8,
  SpentObject = 9,
  Healing = 19,
  Shield = 29,
  Cleansing = 55,
  GreatCleansing = 56,
  StrengthRune = 57,
  GuardRune = 58,
  CounterSeal = 60,
  ShieldTotem = 108,
  DragonScale = 140,
  SpecialWall = 999,
  Wall = 1000,  ///< and all above, except the exit
  Exit = 2000,
};

}  // namespace app
