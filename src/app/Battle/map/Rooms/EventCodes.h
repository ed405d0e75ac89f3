#pragma once

namespace app {

/// `getType` of an `EncounterResult`. With any other the guest just leaves.
enum class EncounterGain {
  Nothing = 0,
  Crystals = 1,
  Card = 3,
  Object = 4,
  Farewell = 5,
  Monster = 6,
  Experience = 10,
  OtherCard = 12
};

/// `result` of a `BoxOpened`. Any other is a prize of crystals.
enum class BoxContent { Trap = 1002, Coins = 1003, GoldChanged = 1004, GoldLost = 1005, GoldWon = 1006 };

/// The pause between the answer of an event and what comes of it.
inline constexpr double kEventPause = 0.4;

}  // namespace app
