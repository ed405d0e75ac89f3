#pragma once
#include "practice/run/Play.h"

// How monsters leave a room, and what follows when the last one has.
namespace practice::run {

/// Settles the death of every monster at 0 hit points: loot, experience, passives, the sweep.
void buryFallen(Play& play);
/// For a monster that flees, explodes or is struck off by a puzzle: it leaves nothing behind.
void dismiss(Play& play, Monster& monster);
/// Counts a kill for the settlement and for other subjects.
void countKill(Play& play, const Monster& monster);
/// Announces the sweep that takes every wall away and brings the room's reward. It happens once in a room.
void clearRoom(Play& play);
/// The sweep alone.
void sweepWalls(Play& play);

}  // namespace practice::run
