#pragma once
#include <optional>
#include <vector>

#include "practice/Player.h"

// What tasks and achievements count. subjects/Deeds.cpp turns the events of all subjects into deeds.
namespace practice {

/// An event of its own: the player has done something.
struct Deed {
  enum Kind {
    LogIn,
    ReadGuide,
    StartRun,   ///< of a mode
    WinRun,     ///< of a mode
    ClearGate,  ///< of a gate
    SweepRoom,
    DigWall,
    OpenChest,
    Kill,  ///< of a monster
    KillBoss,
    Enhance,
    Merge,
    RaiseProfession,
    WinSpouse,
    RaiseHeir,
    EnterHall,
    FightInArena,
    WinInArena,
    ClaimFreeGift,
    Buy,
    Draw,
    SpendGold,

    // Records: the highest amount counts, not the sum.
    FamilyLevel,
    EquipmentLevel,
    FurthestGate,
    TowerFloor,
    WeaknessStreak,
  };

  Kind kind;
  int amount = 1;
  int of = 0;
};

/// What moves one task or achievement on.
struct Goal {
  int id;
  Deed::Kind kind;
  std::optional<int> of = {};  ///< any unless given

  /// Its progress after a deed.
  int after(const Deed& deed, int progress) const;
};

/// The login itself, and the progress that the account has made so far.
std::vector<Deed> deedsOnEntering(const Player& player);

}  // namespace practice
