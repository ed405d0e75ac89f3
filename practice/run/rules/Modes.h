#pragma once
#include "practice/run/rules/Journey.h"

// What differs in the training camp, the temple and the tower.
namespace practice::run {

/// Keeps a record for each lesson that is open and for no other: the hub's badge counts every record that is
/// not passed.
void listOpenLessons(CurrentMap& map, const Config& sheets);
/// The training camp lends a hero, the temple a deck.
void lendHeroOrDeck(Play& play);
void returnHeroOrDeck(Play& play);
/// False when there is none left.
bool useTempleTry(Play& play);
/// Counted through all gates of the tower.
int clearedFloors(const PataGateInfo& tower, const Config& sheets);
/// Sets the map and layer above a checkpoint, or for 0 above the floors that are cleared. False for a
/// checkpoint that is not reached.
bool findTowerFloor(Play& play, int checkpoint, Departure& departure);
/// Whether the run is on a floor of the tower that the family has cleared before.
bool repeatsTowerFloor(Play& play);
/// Records the floor just finished, and moves on to the next.
void climbTower(Play& play);
/// Opens the next gate, or marks the training or the tower as done.
void recordVictory(Play& play);

}  // namespace practice::run
