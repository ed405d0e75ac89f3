#pragma once

namespace app {

/// What the banner under the board tells the player to do.
enum class RoomHint {
  // The rooms of the tutorial gate, by their kind
  FindExit = 1,
  BeatBoss = 3,
  BeatMonsters = 4,
  OpenChest = 10,
  // The training rooms, by their page of the help book
  TrainingBasics = 23,
  TrainSuppression = 24,
  TrainShield = 25,
  TrainAlarm = 26,
  TrainWeakness = 27,
  TrainCombo = 28,
  TrainCrit = 29,
  // The target of a card
  AimAtHero = 50,
  AimAtAll = 51,
  AimAtMonster = 52,
  // Event rooms
  Leave = 100,
  ReadNotice = 101,
  Lake = 102,
  Potion = 103,
  Chest = 104,
  Mushroom = 105,
};

}  // namespace app
