#pragma once
#include "practice/run/Play.h"

// The course of a run: its start, from room to room, death and the end.
namespace practice::run {

struct Departure {
  int mapID;
  RunMode mode;
  int layer = 0;
  uint32_t seed = 0;
};

/// Where a request leads; nothing for a map that the player may not enter.
std::optional<Departure> findDeparture(Play& play, int target, RunMode mode);
/// Takes the stamina or the try that a run costs.
EnterNewMapResult payEntry(Play& play, const Departure& departure);
/// Leaves the hero before the first room.
void beginRun(Play& play, const Departure& departure);
/// The crystals with which a run begins, and the cards that they buy.
void offerFirstCards(Play& play);

/// Leaves the hero before the room of the current layer.
void arriveAtLayer(Play& play);
/// Builds the room of the current layer and puts the hero into it.
void enterRoom(Play& play);
/// Goes through the door. False when that has won the run, which is then to be ended.
bool leaveRoom(Play& play);

ReviveOutcome revive(Play& play, bool withItem);

/// Whether the player may end the run from where he stands.
bool mayFlee(Play& play);
/// Ends the run, and returns its statistics for the settlement.
tagAdventrueCountInfo endRun(Play& play, bool won);
/// Gives back what the run has borrowed, and forgets it.
void dropRun(Play& play);

}  // namespace practice::run
