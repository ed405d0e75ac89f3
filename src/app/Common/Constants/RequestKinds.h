#pragma once

// The forms that requests have.
namespace app {

/// The kinds of run, and what each takes as its target.
enum class RunMode {
  FirstHero = 0,  ///< the tutorial gate
  Training = 2,   ///< the map of a lesson
  Gate = 3,       ///< a gate of a chapter
  Daily = 4,      ///< `kDailyChallengeMapId`
  Temple = 5,     ///< `kTempleMapId`
  Tower = 6,      ///< a checkpoint, or 0
};

/// Whose cards are dealt anew.
enum class OfferOf { DeckBeforeRun = 0, Heir = 1, Reward = 2, CardPack = 3 };
enum class ReviveKind { WithItem = 1, ForFree = 2 };
/// What the hero does with a guest.
enum class GuestChoice { Give = 1, Fight = 2 };

enum class LineupKind { Defence = 1, Attack = 2 };
enum class HallBoard { Arena = 1, Power = 5 };
enum class FamilyBoard { Level = 1, Tower = 4 };
/// The equipment of a hall hero.
enum class EquipChange { PutOn = 0, TakeOff = 1 };
/// The way of a hero who retires: out, or into the hall.
enum class HallRoad { Leaves = 0, Enters = 1 };

/// The state of a page of the help book.
enum class HelpState { Locked = 0, New = 1, Read = 2 };

}  // namespace app
