#pragma once
#include "practice/run/Play.h"

// What follows an action that ends the hero's turn: damage over time, the monsters' turns, the new round.
namespace practice::run {

/// Heals by what works over time. It must come first, since the client shows it on arrival.
void beginTurn(Play& play);
/// Does nothing for a dead hero, and stops when he dies.
void playRound(Play& play);
/// Buffs age, and shield, energy and cards recover.
void closeRound(Play& play);
bool takesTurn(const Monster& monster);

}  // namespace practice::run
