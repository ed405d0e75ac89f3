/*
 * Carries out the passive skills of monsters. CheckPassiveSkill() picks the monster's passive
 * skills for a moment and finds their effects in kPassives by `type2`. The effects hold little
 * logic: they fetch what is stored for the monster's cell and skill, or test a condition, and pass
 * the work to the board, the team, the hero's effects or the room. The last functions read the
 * same skill list to answer for deaths and to pay for hits.
 */
#include "app/Battle/Monster/Passives.h"

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Monster/SkillActions.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/Flights.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SkillKinds.h"

namespace app {

namespace {

using enum Skill_Hurt_Type;

/// The skills that give a monster another way to die.
constexpr struct {
  int skillID;
  std::string_view animation;
} kDeaths[] = {{723, ArmatureType::div2}, {724, ArmatureType::div2}, {448, ArmatureType::bian1}};

// The effects share one signature so that kPassives can hold them; those that need no skill leave
// the parameter unnamed.
void spawn(Monster& monster, const BaseSkill&) {
  addMonsterByFighter(monster);
}

// The hit points are tested at the moment the skill is triggered; a monster at 30 percent or more
// does nothing.
void spawnWhenLow(Monster& monster, const BaseSkill&) {
  if (monster.stats().isLowOnHp()) addMonsterByFighter(monster);
}

void transform(Monster& monster, const BaseSkill&) {
  addMonsterByBianshen(monster);
}

// The server's answer is looked up by cell and skill id. Without one nothing is laid; with one,
// each listed cell gets a cloud with the same hit points.
void addDuQiangByfighter(Monster& monster, const BaseSkill& skill) {
  const RunParts& run = monster.runParts();
  if (const auto clouds = run.phasePushes->getMonsterAddDuqiangInfo(monster.grid(), skill->id))
    for (const int grid : clouds->tagGrids) run.boardEdits->addSpeilSoil_du(grid, clouds->curHp);
}

// Works like addDuQiangByfighter(), but the information comes from the board edits and every
// listed cell gets the same object.
void addElementByFighter(Monster& monster, const BaseSkill& skill) {
  BoardEdits& edits = *monster.runParts().boardEdits;
  if (const auto objects = edits.getSkillAddEInfo(monster.grid(), skill->id))
    for (const int grid : objects->tagGrids) edits.addElement(grid, objects->elementId);
}

void buffHero(Monster& monster, const BaseSkill&) {
  monster.runParts().heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Skill_Added_Buff);
}

void removeElementByFighter(Monster& monster, const BaseSkill& skill) {
  BoardEdits& edits = *monster.runParts().boardEdits;
  const auto cleared = edits.getSkillAddEInfo(monster.grid(), skill->id);
  // An element id of 0 means that the cells are to be cleared; any other id names an object to
  // lay, which is not for this skill. The hero's buffs are checked only after a clearing.
  if (!cleared || cleared->elementId != 0) return;
  edits.skillRemoveSoilAndElement(cleared->tagGrids);
  buffHero(monster, skill);
}

void changeAllHp(Monster& monster, const BaseSkill&) {
  monster.runParts().team->checkAllMonsterHpBySkill();
}

// The room is asked for a monster on this cell only while IsBaoXiang() holds, so a monster for
// which it does not is left alone.
void dropDisguise(Monster& monster, const BaseSkill&) {
  if (monster.IsBaoXiang()) monster.runParts().room->insertOneMonster(monster.grid());
}

void releaseHero(Monster& monster, const BaseSkill&) {
  monster.runParts().heroEffects->checkRemoveBuff(eBuff_How_End::MONSTER_NUM_CHANGE_END);
}

// The hero's buffs are checked before those of the monsters, and neither when the monster is not
// low.
void buffAllWhenLow(Monster& monster, const BaseSkill&) {
  if (!monster.stats().isLowOnHp()) return;
  monster.runParts().heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Num_Change_Added);
  monster.runParts().team->checkAllMonsterBuff(eBuff_How_Add::Monster_Num_Change_Added);
}

void switchModel(Monster& monster, const BaseSkill& skill) {
  checkChangeMondelState(monster, skill);
}

/// The passive skills by `type2`.
constexpr struct {
  // Several kinds share an effect. A new kind of passive skill needs an entry here, or it will be
  // triggered without doing anything.
  Skill_Hurt_Type kind;
  void (*effect)(Monster&, const BaseSkill&);
} kPassives[] = {
    {Skill_Divided_Type, spawn},
    {ReplaceBySpawn, spawn},
    {Transform, transform},
    {Spawn, spawn},
    {Spawn2, spawn},
    {SporeCloud, addDuQiangByfighter},
    {SporeCloud2, addDuQiangByfighter},
    {NaturalSummon, addElementByFighter},
    {DropDisguise, dropDisguise},
    {ReleaseHero, releaseHero},
    {BuffHero3, buffHero},
    {BuffAllWhenLow, buffAllWhenLow},
    {Spawn3, spawn},
    {Spawn4, spawn},
    {LayObjects, addElementByFighter},
    {Spawn5, spawn},
    {ChangeAllHp, changeAllHp},
    {SwitchModel2, switchModel},
    {SpawnWhenLow, spawnWhenLow},
    {Spawn6, spawn},
    {SporeCloud3, addDuQiangByfighter},
    {Spawn7, spawn},
    {Spawn8, spawn},
    {LayObjects2, addElementByFighter},
    {ClearCells, removeElementByFighter},
};

}  // namespace

// The result tells whether a skill answered the trigger, even if its kind has no entry in
// kPassives; a monster's turn pauses on it. The loop walks the monster's live list, so an effect
// must not add or remove skills of that same monster while it runs.
bool CheckPassiveSkill(Monster& monster, Passive_Skill_Type trigger) {
  bool fired = false;
  for (const BaseSkill& skill : monster.turn().skills()) {
    if (skill->type != kPassiveSkill || skill->passiveType != trigger) continue;
    fired = true;
    for (const auto& [kind, effect] : kPassives)
      if (skill->type2 == kind) effect(monster, skill);
  }
  return fired;
}

// Either of two triggers is enough, and the skill must be passive. The pointer must not be null.
bool actsOnADeath(const Monster* monster) {
  using enum Passive_Skill_Type;
  return std::ranges::any_of(monster->turn().skills(), [](const BaseSkill& skill) {
    return skill->type == kPassiveSkill && (skill->passiveType == Skill_Condition_Dead_Type ||
                                            skill->passiveType == Skill_Condition_Monster_Die_Type);
  });
}

// The first skill in acting order that has an entry decides: with 448 ahead of 723 the animation
// is bian1. Without a match it is the common one.
std::string_view ifhasPassiveSkillDead(const Monster& monster) {
  for (const BaseSkill& skill : monster.turn().skills())
    for (const auto& [skillID, animation] : kDeaths)
      if (skill->id == skillID) return animation;
  return ArmatureType::die;
}

// Pays once for each such skill, so two of them pay twice for one hit. The popups call it for a
// strike that changed the hit points.
void checkSkill_GiveMoney(const Monster& monster) {
  for (const BaseSkill& skill : monster.turn().skills())
    if (skill->type == kPassiveSkill && skill->type2 == PayForHits)
      monster.runParts().flights->returnMoney(monster.grid());
}

}  // namespace app
