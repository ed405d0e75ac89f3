#pragma once
#include "app/Common/Config/SkillTables.h"
#include "practice/run/Play.h"

// Blows between the hero and a monster.
namespace practice::run {

/// The hero strikes with `power`. A monster that falls stays in the room at 0 hit points until `buryFallen`.
Blow strikeMonster(Play& play, Monster& monster, const SkillRow& skill, int power,
                   BlowLuck::Value crit = BlowLuck::None);
/// A blow on the hero that he can dodge or ward off.
Blow strikeHero(Play& play, int from, int skillID, int power);
/// Takes the damage off the hero's shield, then off his hit points, and notes both in the blow.
void woundHero(Play& play, Blow& blow, int damage);
/// The answer of a monster that was struck and lives, if it can give one.
Blow counterOfMonster(Play& play, Monster& monster);

Row<SkillRow> normalAttackOf(Play& play);
/// The hero's normal attack, which ends his turn. More than one clash make a combo.
std::vector<Clash> attack(Play& play, Monster& monster);
/// The hero touches a chest that is a monster, which ends his turn.
Clash touch(Play& play, Monster& monster);

}  // namespace practice::run
