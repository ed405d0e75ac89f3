#pragma once
#include "practice/run/Play.h"

// The requests of the puzzle rooms.
namespace practice::run {

/// False when the room has no riddle to start, or the player cannot pay for another go.
bool startLamps(Play& play);
/// No cell: the time is up.
PressOutcome pressLamp(Play& play, int grid);
/// A login has cut a go short: it does not count, and its price comes back.
void returnLampGo(Play& play);

struct Spin {
  int stop;            ///< a cell of the ring
  int extraSpins = 0;  ///< each stops on `extraStop` before the last one
  int extraStop = 0;
};
std::optional<Spin> spinWheel(Play& play);

/// The minesweeper's altar. False when it is spent or the cell is no wall.
bool probeWall(Play& play, int grid);

/// One of the items, bloodlines or shards that a room offers; `place` from 1.
PickOutcome pickOffer(Play& play, int place);

struct Turned {
  PairOutcome outcome;
  int skill = 0;  ///< of a pair
  TakeOutcome taken{};
};
Turned turnPairCard(Play& play, int place);

}  // namespace practice::run
