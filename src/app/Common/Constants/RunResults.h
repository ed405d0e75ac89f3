#pragma once

// What the replies and pushes of a run tell: what came of an action, a puzzle or an encounter.
namespace app {

/// An action on a target: an attack or a card.
enum class ActionOutcome {
  Done = 0,
  HeroNotInRoom = 1,  ///< so is 6
  WrongCell = 2,
  NoMonster = 3,
  HeroDead = 4,
  CoolingDown = 5,
  IllegalCell = 7,
  LacksEnergy = 8,
  NoSuchSkill = 9,
  AlreadyAsleep = 10,
};

/// Why a blow was critical, or was dodged.
struct BlowLuck {
  enum Value : int { None = 0, ByChance = 1, ByGauge = 2 };
};

/// What the move of a monster is for. It breaks or eats what is on its target, except on patrol and in
/// flight.
enum class MonsterMove { Patrol = 1, Break = 2, Devour = 3, HitAndRun = 4, Flight = 5 };

enum class ValueKind { Morale = 1, TakenGold = 2 };  ///< morale is not used

enum class UseItemOutcome { Used = 0, Refused = 1, NoEffect = 2 };
enum class ReviveOutcome { Revived = 0, RevivedBefore = 1, NoItem = 3 };
enum class EnterRoomOutcome { Entered = 0, Refused = 1 };
enum class LeaveMazeOutcome { Left = 0, Refused = 1, MonstersPresent = 2 };

// Cards

/// A take or a sale. The levels are those of the card after three of it have merged.
enum class TakeOutcome {
  NewCard = 0,
  MergedToLevel2 = 1,
  MergedToLevel3 = 2,
  LacksCrystals = 3,
  Gone = 4,
  PackChanged = 5,
  Sold = 6,
};
enum class RefreshOutcome { Done = 0, LacksCrystals = 1, Refused = 2, NoItem = 3 };
enum class EquipCardOutcome { Done = 0, Refused = 2, Refused2 = 3 };
enum class PickOutcome { Taken = 0, Refused = 1, NoRoom = 4 };
/// A card turned in the game of pairs.
enum class PairOutcome { Pair = 0, NoPair = 1, Refused = 2, FirstCard = 3 };

// Puzzles

enum class StartLampsOutcome { Started = 0, Refused = 1, LacksGold = 2 };

/// A press on a lamp.
enum class PressOutcome {
  Right = 0,
  Wrong = 1,
  NextStage = 2,
  Solved = 3,
  NoRiddle = 4,
  GoOver = 6,
  MonstersCome = 7,
};

enum class SpinOutcome { Spins = 0, LacksGold = 1, Refused = 2 };
enum class WheelAwardOutcome { Given = 0, NoRoom = 4 };

/// What an award panel shows: the item of the award itself, or one that stands for its type.
enum class AwardType {
  Item = 0,
  Crystals = 1,
  GoldPile = 4,
  Gold = 11,
  Respin = 37,
  ExtraSpin = 47,
  LostSpin = 48,
};

/// A blow at a monster in the room where they are to be killed in order.
enum class OrderedKillOutcome {
  AllKilled = 0,
  TargetHit = 1,
  TargetKilled = 2,
  WrongHit = 3,
  WrongKilled = 4,
};

enum class SlabOutcome {
  FirstOfPair = 0,
  Mismatch = 1,
  LastMismatch = 2,  ///< the two must be fought
  Match = 3,
  TwinDies = 4,  ///< with the monster that was fought
  AllGone = 5,
  Rewarded = 6,
  GameOver = 7,
};

/// What was in a chest. The changes of gold open none.
enum class BoxContent {
  Crystals = 1001,  ///< so is any other value
  Trap = 1002,
  Coins = 1003,
  GoldChanged = 1004,
  GoldLost = 1005,
  GoldWon = 1006,
};

// Encounters

enum class EncounterOutcome { Done = 0, LacksFunds = 1 };

/// What a guest, a fire or a potion gives.
enum class EncounterGain {
  Nothing = 0,  ///< he stays
  Crystals = 1,
  Card = 3,
  Object = 4,
  Farewell = 5,  ///< he just leaves; so he does with any other value
  Monster = 6,
  Experience = 10,
  Rest = 11,
  OtherCard = 12,
};

/// What a mushroom or the monkey gives.
enum class FeedingGain { Crystals = 1, Attack = 5, Shield = 6, Magic = 7, Monster = 9, Gold = 11 };

enum class OfferingOutcome { Granted = 0, Refused = 1, ToBeChosen = 2 };
enum class StallOutcome { Bought = 0, SoldOut = 2, LacksFunds = 3, NoRoom = 4 };

}  // namespace app
