#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// What came of a card.
struct Cast {
  ActionOutcome outcome = ActionOutcome::Done;
  int skill = 0;
  int quietTarget = kNoGrid;  ///< the cell of a skill that strikes nobody
  std::vector<Clash> clashes = {};
  Grids targets = {};
  /// The walls that fell; of the balance, the monsters that it drew from.
  Grids opened = {};
};

/// Plays the card of a slot. The hero keeps his turn.
Cast castSkill(Play& play, int slot, int target);
int energyCostOf(Play& play, const SkillCardInfo& card);

}  // namespace practice::run
