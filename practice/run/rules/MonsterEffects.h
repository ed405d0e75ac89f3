#pragma once
#include "app/Common/Config/SkillTables.h"
#include "practice/run/Play.h"

// What both active and passive skills of monsters do to the room. The skill's `link` names the monster, wall
// or element that it brings, `link2` how many.
namespace practice::run {

void callMonsters(Play& play, Monster& caster, const SkillRow& skill);
/// Another monster appears on the caster's cell.
void callSuccessor(Play& play, Monster& caster, const SkillRow& skill);
void layWalls(Play& play, Monster& caster, const SkillRow& skill);
void switchForm(Play& play, Monster& caster, const SkillRow& skill);
/// Gives the hero the skill's buffs.
void curseHero(Play& play, Monster& caster, const SkillRow& skill);

/// Up to `count` ordinary walls in sight that hide neither a monster nor a door.
Grids plainWalls(Play& play, int count);
int broughtBy(const SkillRow& skill);
int countOf(const SkillRow& skill);

}  // namespace practice::run
