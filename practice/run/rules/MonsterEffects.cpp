/*
 * Carries out the effects that monster skills have in common: calling monsters, laying walls,
 * changing form and cursing the hero. broughtBy and countOf read from the skill row what comes and
 * how many, the effect picks its cells and changes the state, and the client is told afterwards.
 */
#include "practice/run/rules/MonsterEffects.h"

#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Monsters.h"

namespace practice::run {

namespace {

constexpr size_t kCrowd = 6;  ///< with so many monsters in sight nobody calls for more

}  // namespace

int broughtBy(const SkillRow& skill) {
  return int(double(skill.links.nth(1)));
}

int countOf(const SkillRow& skill) {
  return int(skill.links2.nth(1).valueOr(1));
}

Grids plainWalls(Play& play, int count) {
  const Room& room = play.room();
  const auto isPlain = [&](int grid) {
    const RoomCell& cell = room.at(grid);
    return cell.lit && Wall::isOrdinary(cell.wall) && !isDoor(cell.element) && !room.monsterAt(grid) &&
           !play.isReserved(grid);
  };
  return play.dice.some(gridsWhere(isPlain), count);
}

void callMonsters(Play& play, Monster& caster, const SkillRow& skill) {
  // The crowd is checked only before the call: with 5 in sight, a call for 3 can still make 8.
  if (play.room().visibleMonsters().size() < kCrowd)
    summon(play, broughtBy(skill), play.freeCells(countOf(skill)), caster.grid);
}

void callSuccessor(Play& play, Monster& caster, const SkillRow& skill) {
  summon(play, broughtBy(skill), {caster.grid}, caster.grid);
}

void layWalls(Play& play, Monster& caster, const SkillRow& skill) {
  // Where the last monsters fall together, the client's sweep may pass before the walls of a death appear.
  if (std::ranges::none_of(play.room().monsters, &Monster::hp)) return;
  const int wall = broughtBy(skill);
  // A wall with nothing beneath it stands on free floor; any other kind replaces ordinary walls.
  const bool onFloor = Wall::beneath(wall) == WallId::None;
  const Grids grids = onFloor ? play.freeCells(countOf(skill)) : plainWalls(play, countOf(skill));
  if (grids.empty() || !Wall::isSpecial(wall)) return;
  for (const int grid : grids) play.room().at(grid).wall = wall;
  play.report.board.wallsLaid(caster.grid, skill.id, grids, wall);
}

void switchForm(Play& play, Monster& caster, const SkillRow&) {
  // Every state but Ghost turns into Ghost, and Ghost turns into Shown.
  caster.state = caster.state == MonsterState::Ghost ? MonsterState::Shown : MonsterState::Ghost;
  play.report.monsters.state(caster);
}

void curseHero(Play& play, Monster& caster, const SkillRow& skill) {
  // The caster's attack at this moment, with its own buffs, sets the strength.
  for (const int buff : skill.buffids)
    buffHero(play, makeBuff(buff, attackOf(play, caster)), BuffMoment::Monster_Skill_Added_Buff);
}

}  // namespace practice::run
