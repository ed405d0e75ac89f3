#pragma once
#include "practice/run/Play.h"

// The hero's hit points, shield, energy and growth, outside the blows of a fight.
namespace practice::run {

/// Heals, or with a minus hurts without killing. Returns the change.
int changeHp(Play& play, int change, HpMoment moment);
/// So many percent of the most hit points that he can have, at least 1.
int shareOfHp(Play& play, double percent);
/// Up to the full shield. Reports nothing when nothing changes.
void gainShield(Play& play, int gain, HpMoment moment);
void gainEnergy(Play& play, int gain);
/// For the rest of the hero's life.
void gainAttribute(Play& play, eEffect_Attribute attribute, int gain);
/// Flies up from a cell at its moment; the client shows a new level only when it lands. True when the hero
/// rose.
bool gainHeroExp(Play& play, int num, int grid, ExpMoment moment);

}  // namespace practice::run
