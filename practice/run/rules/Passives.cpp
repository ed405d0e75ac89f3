#include "practice/run/rules/Passives.h"

#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/MonsterEffects.h"
#include "practice/run/rules/Monsters.h"

namespace practice::run {

namespace {

constexpr size_t kMostShed = 3;  ///< elements of one kind that lie about
constexpr int kLastGift = 30;    // percent of their hit points
constexpr int kSpilledGold = 3;

void callOnce(Play& play, Monster& monster, const SkillRow& skill) {
  if (!std::exchange(monster.hasCalled, true)) callMonsters(play, monster, skill);
}

void callForHelp(Play& play, Monster& monster, const SkillRow& skill) {
  if (isBadlyHurt(play, monster)) callOnce(play, monster, skill);
}

void shed(Play& play, Monster& monster, const SkillRow& skill) {
  const int element = broughtBy(skill);
  const Grids grids = play.freeCells(countOf(skill));
  if (grids.empty() || play.room().gridsOf(element).size() >= kMostShed) return;
  for (const int grid : grids) play.room().at(grid).element = element;
  play.report.board.elementsLaid(monster.grid, skill.id, grids, element);
}

void healOthers(Play& play, Monster&, const SkillRow&) {
  healMonsters(play, kLastGift);
}

void dropDisguise(Play&, Monster& monster, const SkillRow&) {
  if (monster.state != Monster::Disguised) return;
  monster.state = Monster::Shown;
  monster.lately.uncovered = true;
}

void spillGold(Play& play, Monster&, const SkillRow&) {
  earn(play, {gold(kSpilledGold)});
}

void stealBuff(Play& play, Monster&, const SkillRow&) {
  const auto helpful = buffsThat(false, heroBuffs(play), play.sheets);
  if (!helpful.empty()) unbuffHero(play, helpful.front(), EndMoment::MONSTER_NUM_CHANGE_END);
}

void rage(Play& play, Monster& monster, const SkillRow& skill) {
  if (isBadlyHurt(play, monster) && !hasBuff(monster.buffs, skill.buffid))
    buffMonster(play, monster, makeBuff(skill.buffid), BuffMoment::Monster_Num_Change_Added, monster.grid);
}

/// It opens no fog, so it takes only walls around which there is none.
void shakeWalls(Play& play, Monster& monster, const SkillRow& skill) {
  Room& room = play.room();
  Grids grids = plainWalls(play, countOf(skill));
  std::erase_if(grids, [&](int grid) {
    return std::ranges::any_of(crossAt(grid), [&](int near) { return !room.at(near).lit; });
  });
  if (grids.empty()) return;
  for (const int grid : grids) {
    room.at(grid).wall = WallId::None;
    play.reserve(grid);
  }
  play.report.board.elementsLaid(monster.grid, skill.id, grids, 0);
  curseHero(play, monster, skill);
}

struct PassiveKind {
  std::vector<int> kinds;  ///< column `type2`
  void (*act)(Play&, Monster&, const SkillRow&);
};

const PassiveKind kPassives[] = {
    {{3, 97}, callMonsters},  {{7, 38, 41, 70, 78, 83, 91, 95}, callOnce},
    {{90}, callForHelp},      {{9}, callSuccessor},
    {{43, 44, 93}, layWalls}, {{48, 81, 99}, shed},
    {{85}, healOthers},       {{56}, dropDisguise},
    {{57}, spillGold},        {{62}, stealBuff},
    {{65}, curseHero},        {{67}, rage},
    {{100}, shakeWalls},      {{89}, switchForm},
};

}  // namespace

void triggerPassives(Play& play, Monster& monster, Trigger trigger) {
  for (const int id : monster.row->passiveSkills) {
    const auto skill = play.sheets.find<SkillRow>(id);
    if (!skill || skill->passiveType != trigger) continue;
    for (const PassiveKind& passive : kPassives)
      if (holds(passive.kinds, int(skill->type2))) passive.act(play, monster, *skill);
  }
}

void triggerHurtPassives(Play& play, Monster& monster) {
  triggerPassives(play, monster, Trigger::Skill_Monster_By_Attack_Type);
  triggerPassives(play, monster, Trigger::Skill_Condition_Under_Attack_Type);
}

}  // namespace practice::run
