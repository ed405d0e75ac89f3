#pragma once
#include "app/Common/Config/SkillTables.h"
#include "practice/run/Play.h"

namespace practice::run {

/// The damage of one blow of a card, or the shield or hit points that it restores. `energy`: what it has
/// cost.
int powerOf(Play& play, const SkillRow& skill, int level, int energy);

}  // namespace practice::run
