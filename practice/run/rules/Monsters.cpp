/*
 * Works out a monster's hit points, attack and counter, and puts monsters into the room. The
 * numbers are computed anew from row, level and buffs at each call, so a new buff counts at once.
 * placeMonster sets a monster up without telling the client, and summon does the same for a room
 * on show and reports it. nextIntent and healMonsters change a monster later on.
 */
#include "practice/run/rules/Monsters.h"

#include "app/Common/RoundDown.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Route.h"

namespace practice::run {

namespace {

constexpr int kDisguise = 755;
constexpr int kBadlyHurt = 30;  // percent

// The first number holds for level 1 and the second is added per level: 10 and 3 give 19 at level
// 4.
double atLevel(const Numbers& column, int level) {
  return column.nth(1) + column.nth(2) * (level - 1);
}

/// A buff changes a number by at least 1.
int withBuffs(double value, const Buffs& buffs) {
  const int percent = amountOf(buffs, BuffId::Enraged) - (hasBuff(buffs, BuffId::Weakness) ? 20 : 0);
  const double change = value * percent / 100;
  // A value of 3 at -20 percent would lose 0.6, but loses 1 and ends at 2. Below 1 the result
  // never falls.
  if (percent != 0) value += percent > 0 ? std::max(1.0, change) : std::min(-1.0, change);
  return roundDown(std::max(1.0, value));
}

}  // namespace

int maxHpOf(Play& play, const Monster& monster) {
  return std::max(1,
                  roundDown(atLevel(monster.row->life, monster.level) * difficultyOf(play.run, play.sheets)));
}

int attackOf(Play& play, const Monster& monster) {
  const double attack = atLevel(monster.row->attack, monster.level) * difficultyOf(play.run, play.sheets);
  return withBuffs(std::max(1.0, attack), monster.buffs);
}

int counterOf(const Monster& monster) {
  // The added half makes the rounding down go to the nearest number: 2.7 becomes 3.2 and then 3,
  // without buffs. Unlike the attack, the counter ignores the difficulty.
  return withBuffs(std::max(1.0, atLevel(monster.row->fanji, monster.level)) + 0.5, monster.buffs);
}

bool isBadlyHurt(Play& play, const Monster& monster) {
  // With 50 at most, 14 is badly hurt and 15 is not.
  return monster.hp * 100 < maxHpOf(play, monster) * kBadlyHurt;
}

bool keepsArmour(const Monster& monster) {
  return monster.row->passiveSkills.contains(SkillId::HardShell) || hasBuff(monster.buffs, BuffId::Plating);
}

bool canStrike(const Monster& monster) {
  return monster.isAwake() && !hasBuff(monster.buffs, BuffId::Stunned) &&
         !hasBuff(monster.buffs, BuffId::Petrified);
}

Monster& placeMonster(Play& play, int monsterID, int grid) {
  Room& room = play.room();
  // The room holds shared pointers, so this reference stays good when the list grows, as summon
  // needs.
  Monster& monster = *room.monsters.emplace_back(std::make_shared<Monster>());
  monster.row = play.sheets.find<MonsterRow>(monsterID);
  monster.grid = grid;
  monster.level = monsterLevelOf(play.run, play.sheets);
  // maxHpOf reads the row and the level, so both must be set before.
  monster.hp = maxHpOf(play, monster);
  monster.intent = monster.row->activeSkills.nth(1).valueOr(SkillId::Sleep);
  // A quarter in whole numbers: 30 hit points give 7 armour.
  if (keepsArmour(monster)) monster.armour = monster.hp / 4;
  // The wall decides first, so a monster in disguise behind a wall is Hidden and not yet a Chest.
  if (room.at(grid).wall != WallId::None) {
    monster.state = MonsterState::Hidden;
  } else if (monster.row->passiveSkills.contains(kDisguise)) {
    monster.state = MonsterState::Chest;
  }
  return monster;
}

void summon(Play& play, int monsterID, const Grids& grids, int caster) {
  // placeMonster reads the row without a check, so an unknown monster has to stop here.
  if (grids.empty() || !play.sheets.find<MonsterRow>(monsterID)) return;
  Monsters added;
  for (const int grid : grids) added.push_back(&placeMonster(play, monsterID, grid));
  play.report.monsters.added(caster, added);
}

void nextIntent(Play& play, Monster& monster) {
  const int before = monster.intent;
  // Sleep does not count as a turn, so a sleeper with no turns yet begins with its first skill. Of
  // three skills, turn 2 brings the third and turn 3 the first again.
  if (before != SkillId::Sleep) ++monster.turns;
  const Wholes& skills = monster.row->activeSkills;
  if (!skills.empty()) monster.intent = skills.nth(monster.turns % skills.size() + 1);
  monster.stirred = false;
  play.report.monsters.intent(monster, before);
}

void healMonsters(Play& play, int percent) {
  // Asks and sets in one step, so only the first healing counts, even if it finds nobody to heal.
  if (std::exchange(play.healingTaken, true)) return;
  for (Monster* monster : play.room().visibleMonsters()) {
    // A monster takes this value with its own attack, too, and a blow on it may still be on its way.
    if (monster->isNew() || monster->lately.attacked || monster->lately.struck || monster->hp <= 0) continue;
    const int most = maxHpOf(play, *monster);
    const int healed = std::min(most, monster->hp + most * percent / 100);
    // A monster at or above its maximum is left alone, without a report.
    if (healed <= monster->hp) continue;
    monster->hp = healed;
    play.report.monsters.hp(*monster, HpMoment::HP_Update_Monster_Skill_End);
  }
}

}  // namespace practice::run
