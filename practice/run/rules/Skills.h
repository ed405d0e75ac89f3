#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// Why an action is refused, by the codes of its reply.
enum class Refusal {
  None = 0,
  NoRoom = 1,
  WrongCell = 2,
  NoMonster = 3,
  HeroDead = 4,
  Cooling = 5,
  CellNotAllowed = 7,
  NoEnergy = 8,
  NoSkill = 9,
};

/// What came of a card.
struct Cast {
  Refusal refusal = Refusal::None;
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
