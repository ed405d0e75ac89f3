#pragma once
#include "practice/run/Play.h"

// The requests of the puzzle rooms. The enumerations are the codes of their replies.
namespace practice::run {

/// False when the room has no riddle to start, or the player cannot pay for another go.
bool startLamps(Play& play);
enum class Press { Right = 0, Wrong = 1, NextStage = 2, Solved = 3, NoRiddle = 4, TimeUp = 7 };
/// No cell: the time is up.
Press pressLamp(Play& play, int grid);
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

enum class Picked { Taken = 0, Refused = 1, NoRoom = 4 };
/// One of the items, bloodlines or shards that a room offers; `place` from 1.
Picked pickOffer(Play& play, int place);

struct Turned {
  enum Code { Pair = 0, NoPair = 1, Refused = 2, First = 3 } code;
  int skill = 0;  ///< of a pair
  int merges = 0;
};
Turned turnPairCard(Play& play, int place);

}  // namespace practice::run
