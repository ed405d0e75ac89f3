/*
 * Runs the passive skills of a monster when a trigger comes up. triggerPassives walks the skill
 * ids in the monster's row, keeps those whose passiveType is the trigger, and finds the function
 * for their type2 in kPassives; a type2 that is not in the table does nothing. The functions share
 * one signature, so those of other rule headers stand in the table beside the local ones. What
 * must not repeat is remembered on the monster itself, as in hasCalled and state.
 */
#include "practice/run/rules/Passives.h"

#include "app/Common/Constants/SkillKinds.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/MonsterEffects.h"
#include "practice/run/rules/Monsters.h"

namespace practice::run {

namespace {

using enum Skill_Hurt_Type;

constexpr size_t kMostShed = 3;  ///< elements of one kind that lie about
constexpr int kLastGift = 30;    // percent of their hit points
constexpr int kSpilledGold = 3;

// The flag is set before the call, whatever comes of it. callForHelp shares it, so a monster with
// several such skills calls for the first that fires and not for the others.
void callOnce(Play& play, Monster& monster, const SkillRow& skill) {
  if (!std::exchange(monster.hasCalled, true)) callMonsters(play, monster, skill);
}

// Health is tested first, so a trigger that finds the monster still strong does not use up its one
// call.
void callForHelp(Play& play, Monster& monster, const SkillRow& skill) {
  if (isBadlyHurt(play, monster)) callOnce(play, monster, skill);
}

void shed(Play& play, Monster& monster, const SkillRow& skill) {
  const int element = broughtBy(skill);
  const Grids grids = play.freeCells(countOf(skill));
  // The cap is tested once for the whole batch, before any of it is laid.
  if (grids.empty() || play.room().gridsOf(element).size() >= kMostShed) return;
  for (const int grid : grids) play.room().at(grid).element = element;
  play.report.board.elementsLaid(monster.grid, skill.id, grids, element);
}

void healOthers(Play& play, Monster&, const SkillRow&) {
  healMonsters(play, kLastGift);
}

void dropDisguise(Play&, Monster& monster, const SkillRow&) {
  if (monster.state != MonsterState::Chest) return;
  monster.state = MonsterState::Shown;
  // takesTurn refuses a monster with this flag, so it does not act while it counts as just
  // uncovered.
  monster.lately.uncovered = true;
}

void spillGold(Play& play, Monster& monster, const SkillRow&) {
  if (monster.lately.wounded) earn(play, {gold(kSpilledGold)});
}

void stealBuff(Play& play, Monster&, const SkillRow&) {
  const auto helpful = buffsThat(false, heroBuffs(play), play.sheets);
  // One buff goes at each trigger, the first of the list.
  if (!helpful.empty()) unbuffHero(play, helpful.front(), EndMoment::MONSTER_NUM_CHANGE_END);
}

void rage(Play& play, Monster& monster, const SkillRow& skill) {
  // While the buff lasts it is not given again; once it is gone, a monster still badly hurt can
  // get it anew.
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
  // Without a wall to take there is no curse either.
  if (grids.empty()) return;
  for (const int grid : grids) {
    room.at(grid).wall = WallId::None;
    play.reserve(grid);
  }
  play.report.board.elementsLaid(monster.grid, skill.id, grids, 0);
  curseHero(play, monster, skill);
}

struct PassiveKind {
  std::vector<Skill_Hurt_Type> kinds;
  void (*act)(Play&, Monster&, const SkillRow&);
};

// The first row calls whenever it fires, the second once per monster.
const PassiveKind kPassives[] = {
    {{Skill_Divided_Type, Spawn8}, callMonsters},
    {{ReplaceBySpawn, Spawn, Spawn2, Spawn3, Spawn4, Spawn5, Spawn6, Spawn7}, callOnce},
    {{SpawnWhenLow}, callForHelp},
    {{Transform}, callSuccessor},
    {{SporeCloud, SporeCloud2, SporeCloud3}, layWalls},
    {{NaturalSummon, LayObjects, LayObjects2}, shed},
    {{ChangeAllHp}, healOthers},
    {{DropDisguise}, dropDisguise},
    {{PayForHits}, spillGold},
    {{ReleaseHero}, stealBuff},
    {{BuffHero3}, curseHero},
    {{BuffAllWhenLow}, rage},
    {{ClearCells}, shakeWalls},
    {{SwitchModel2}, switchForm},
};

}  // namespace

void triggerPassives(Play& play, Monster& monster, Trigger trigger) {
  for (const int id : monster.row->passiveSkills) {
    const auto skill = play.sheets.find<SkillRow>(id);
    if (!skill || skill->passiveType != trigger) continue;
    for (const PassiveKind& passive : kPassives)
      if (holds(passive.kinds, Skill_Hurt_Type(int(skill->type2)))) passive.act(play, monster, *skill);
  }
}

// A skill row has a single passiveType, so it answers to one of these two triggers at most.
void triggerHurtPassives(Play& play, Monster& monster) {
  triggerPassives(play, monster, Trigger::Skill_Monster_By_Attack_Type);
  triggerPassives(play, monster, Trigger::Skill_Condition_Under_Attack_Type);
}

}  // namespace practice::run
