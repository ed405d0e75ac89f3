#pragma once
#include "practice/run/Play.h"

// A monster's numbers, and how one comes into a room.
namespace practice::run {

int maxHpOf(Play& play, const Monster& monster);
int attackOf(Play& play, const Monster& monster);
int counterOf(const Monster& monster);
bool isBadlyHurt(Play& play, const Monster& monster);
bool keepsArmour(const Monster& monster);
bool canStrike(const Monster& monster);

/// Puts a monster of the layer's level on a cell, hidden if a wall stands there. The row must exist.
Monster& placeMonster(Play& play, int monsterID, int grid);
/// Brings monsters into a room that the client shows already. `caster`: the cell of the monster that calls
/// them.
void summon(Play& play, int monsterID, const Grids& grids, int caster = kNoGrid);
/// Moves on to the next skill of the monster's row; a sleeper wakes with the first.
void nextIntent(Play& play, Monster& monster);
/// Heals at the end of a monster's skill, as far as the client can show it.
void healMonsters(Play& play, int percent);

}  // namespace practice::run
