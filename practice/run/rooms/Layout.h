#pragma once
#include "practice/run/Play.h"

// The steps from which rooms are built.
namespace practice::run {

/// Lit floor everywhere, and the door at the top.
void layOpenFloor(Play& play);
/// Walls on every cell but the hero's, and the door under one of the top row.
void layWalledRoom(Play& play);
/// Walls the door of an open floor in, in the dark between two holes: only the sweep reaches it.
void hideDoorUntilCleared(Play& play);
/// Takes the walls off these cells, and opens the fog around them.
void carve(Play& play, const Grids& grids);

/// Those of `among` without an element, a monster or a hole; never the hero's.
Grids vacantCells(Play& play, const Grids& among);
/// Up to `count` vacant cells under ordinary walls.
Grids hidingPlaces(Play& play, int count);
void hideMonsters(Play& play, int count);

/// A monster that suits the layer. Later layers know more kinds.
int commonMonster(Play& play);
int eliteMonster(Play& play);
/// Monsters that neither leave their cell nor bring others, for puzzles that count on them.
inline constexpr int kSimpleMonsters[] = {1, 3, 4, 5};

}  // namespace practice::run
