#pragma once
#include "app/Battle/Monster/BaseSkill.h"
#include "app/app.h"
#include "platform/scene/Task.h"

// What the active skills of monsters show, by their kind. The server has decided all of it: an action whose
// push is not there is passed over.
namespace app {

class Monster;

/// Plays one skill of a monster's turn. A kind that has no action ends at once.
Task playSkillAction(Monster& monster, BaseSkill skill);

// The actions that passive skills share.

/// Adds the monsters that were pushed for its grid. False without such a push.
bool addMonsterByFighter(Monster& monster);
/// Adds the first of them, which plays the second half of a transformation. False without such a push.
bool addMonsterByBianshen(Monster& monster);
/// It takes its pending state and the model that the skill names for it.
Task checkChangeMondelState(Monster& monster, BaseSkill skill);

}  // namespace app
