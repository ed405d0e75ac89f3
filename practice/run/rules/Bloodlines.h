#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// The bloodlines that change a number of some rule, and show nothing of their own.
enum class Blood {
  GoldDigger = 7,
  Scavenger = 8,
  EarlyBird = 9,
  LampKeeper = 10,
  Scholar = 12,
  Haggler = 15,
  AncestorsGaze = 20,
};

/// Its value at the family's level; 0 while it is locked, and for a hero of the training camp.
int bloodValue(Play& play, Blood bloodline);
/// An amount, and that value in percent on top of it.
int raisedBy(Play& play, Blood bloodline, int amount);
/// Whether the value, as a chance, comes true.
bool chanceOf(Play& play, Blood bloodline);
/// Gives the hero what the bloodlines of attributes have risen by since his last run.
void inheritBloodlines(Play& play);
/// Turns the fragments into a level, free of charge, once there are enough. No screen leads to the library
/// where they could be spent, and until then they would keep the badge of the family hall lit.
void completeBloodline(Play& play, int id);

/// Lets the family's bloodlines with this trigger act. `grid`: the dug cell, where there is one.
void triggerBloodlines(Play& play, Trigger trigger, int grid = kNoGrid);

}  // namespace practice::run
