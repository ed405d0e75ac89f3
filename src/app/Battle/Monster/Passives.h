#pragma once
#include <string_view>

#include "app/Common/Constants/Moments.h"

// What the passive skills of monsters show, by their kind.
namespace app {

class Monster;

/// Fires its passives of that trigger. True when it has one, even of a kind that shows nothing.
bool CheckPassiveSkill(Monster& monster, Passive_Skill_Type trigger);
/// Whether one of its passives fires at its own death or at that of another.
bool actsOnADeath(const Monster* monster);
/// The animation with which it dies.
std::string_view ifhasPassiveSkillDead(const Monster& monster);
/// A coin flies from it for each passive that pays for a hit.
void checkSkill_GiveMoney(const Monster& monster);

}  // namespace app
