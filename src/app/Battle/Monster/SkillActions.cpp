/*
 * Turns a monster's active skill into a task that shows it on the board. `playSkillAction` looks
 * up the skill's `type2` in `kActions` and hands back the task of the matching action. Several
 * actions find their outcome in the shared `PhasePushes` under the monster's grid and skip their
 * effect when there is none; others tell the team or the hero's effects to bring health and buffs
 * up to date. Actions suspend during animations and pauses, so the order of their steps is the
 * order the player sees.
 */
#include "app/Battle/Monster/SkillActions.h"

#include <algorithm>

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Guards.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillKinds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/base/Log.h"

namespace app {

namespace {

using enum Skill_Hurt_Type;

constexpr int kChargeEffect = dbEID::ID_7526;
constexpr int kBreakEffect = 9001;  ///< on a monster that breaks or marks cells

// How long the actions take that wait for no animation.
constexpr double kCastSeconds = 0.5;
constexpr double kPauseSeconds = 0.3;
constexpr double kMoveSeconds = 0.2;
constexpr double kBreakSeconds = 0.4;
constexpr double kFadeSeconds = 0.5;
constexpr double kDevourSeconds = 0.8;

PhasePushes& pushes(const Monster& monster) {
  return *monster.runParts().phasePushes;
}

void showName(Monster& monster, const BaseSkill& skill) {
  monster.popups().showSpellSkillName(skill->nameImg);
}

void showCast(Monster& monster, const BaseSkill& skill) {
  monster.popups().addEffectOnMonster(skill->effectid1T.id);
}

void addWithDust(const RunParts& run, const std::shared_ptr<MonsterInfo>& info) {
  run.boardEffects->removeItemEffect(info->gridNO);
  run.team->addMonster(info);
}

// While the hero has the `Stealth` buff the monster only pauses: no push is looked up, and neither
// health nor buffs are updated.
Task spellGongji(Monster& monster, BaseSkill) {
  if (herodatamgr.getBuffById(BuffId::Stealth)) {
    co_await seconds(kPauseSeconds);
    co_return;
  }
  if (const auto push = pushes(monster).getTheInfoAcBattle(monster.grid()))
    co_await monster.combat().attByAcMonsterStep({push->attck, push->counterattack});
  // The answer to the blow may have struck the monster down while the step played. A dying one
  // skips both updates below.
  if (monster.isDying()) co_return;
  monster.vitals().checkHpByWhenType(eHP_When_Update::HP_Update_Monster_Skill_End);
  monster.runParts().heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Skill_Added_Buff);
}

Task SpellSkill_AddHudun(Monster& monster, BaseSkill skill) {
  showCast(monster, skill);
  co_await monster.model().playAction(ArmatureType::stay);
  monster.runParts().team->checkAllMonsterHpBySkill();
}

// `showAction` starts the animation without waiting for it. The fixed pause decides when the buffs
// are updated, however long the animation runs.
Task ShowAddCommonBuff_toHero(Monster& monster, BaseSkill skill) {
  showCast(monster, skill);
  monster.model().showAction(ArmatureType::att);
  co_await seconds(kCastSeconds);
  monster.runParts().heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Skill_Added_Buff);
}

Task ShowAddCommonBuff(Monster& monster, BaseSkill skill) {
  showCast(monster, skill);
  monster.model().showAction(ArmatureType::stay);
  co_await seconds(kCastSeconds);
  monster.runParts().team->checkAllMonsterBuff(eBuff_How_Add::Monster_Skill_Added_Buff, monster.grid());
}

// The newcomers are added before the old monster leaves, and it leaves only if a push was found. A
// push with an empty list counts as found, so the monster then goes without a successor.
Task replaceBySpawn(Monster& monster, BaseSkill) {
  co_await seconds(kPauseSeconds);
  if (addMonsterByFighter(monster)) monster.combat().leave();
}

Task spawn(Monster& monster, BaseSkill skill) {
  monster.model().showAction(skill->att);
  co_await seconds(kCastSeconds);
  if (addMonsterByFighter(monster)) showName(monster, skill);
}

// The old monster plays `bian1` to its end, then its successor starts `bian2` on the board.
// Without a successor in the push the old one stays.
Task changeMonsterByFighter(Monster& monster, BaseSkill) {
  co_await monster.model().playAction(ArmatureType::bian1);
  if (addMonsterByBianshen(monster)) monster.combat().leave();
}

Task SpellSkill_ZiBao(Monster& monster, BaseSkill skill) {
  const auto blast = pushes(monster).getTheMonsterBombInfo(monster.grid(), skill->id);
  return blast ? monster.combat().monsterAttack(*blast) : Task();
}

// The cell is cleared and the hit-and-run passive fires before `leave`, while the monster still
// stands on its grid.
void flee(Monster& monster) {
  const RunParts& run = monster.runParts();
  run.boardEffects->removeItemEffect(monster.grid());
  run.guards->removeLockNow(monster.grid());
  CheckPassiveSkill(monster, Passive_Skill_Type::Skill_Condition_HitAndRun_Type);
  monster.combat().leave();
}

/// Breaks the wall of a cell, or eats its object.
void MonsterdestroyTitle(Monster& monster, int grid) {
  const Terrain& terrain = *monster.runParts().terrain;
  // A wall takes precedence: the return leaves an object in the same cell untouched.
  if (auto* wall = terrain.top<TerrainSoil>(grid)) return wall->monsterDug();
  if (auto* object = terrain.top<TerrainElement>(grid)) {
    monster.getMonsterInfo().eatItemId = object->id();
    object->destroyTitle();
    monster.head().initTunshiShow();
  }
}

Task spellXun(Monster& monster, BaseSkill skill) {
  co_await seconds(kMoveSeconds);
  const auto move = pushes(monster).getMonsterXunInfo(monster.grid(), skill->id);
  if (!move) co_return;
  // Moves other than these two act on a target cell. A patrol ends after the name and a flight
  // after `flee`, so neither needs `toGrid`.
  const bool breaks = move->stype != MonsterMove::Patrol && move->stype != MonsterMove::Flight;
  if (breaks && move->toGrid == kNoGrid) co_return;

  // The table has already shown the name of a `Flee` skill at the start; here it would appear
  // twice.
  if (skill->type2 != Flee) showName(monster, skill);
  if (move->stype == MonsterMove::Flight) flee(monster);
  if (!breaks) co_return;
  monster.popups().addEffectOnMonster(kBreakEffect);
  MonsterdestroyTitle(monster, move->toGrid);
  co_await seconds(kBreakSeconds);
}

Task spellShunyi(Monster& monster, BaseSkill skill) {
  const auto move = pushes(monster).getMonsterXunInfo(monster.grid(), skill->id);
  if (!move) co_return;
  if (!isValidGrid(move->toGrid)) {
    print(concat("Skipped a teleport to cell ", move->toGrid));
    co_return;
  }
  showName(monster, skill);
  co_await perform(monster, fadeOut(kFadeSeconds));
  // The monster changes cells while it is faded out, so no jump is seen. Full opacity, 255, then
  // brings it back at once.
  monster.runParts().team->updateMonsterGrid(monster, move->toGrid);
  monster.runParts().boardEffects->removeItemEffect(move->toGrid);
  monster.setOpacity(255);
}

Task spellBaoziYun(Monster& monster, BaseSkill skill) {
  const auto clouds = pushes(monster).getMonsterAddDuqiangInfo(monster.grid(), skill->id);
  if (!clouds) co_return;
  showName(monster, skill);
  if (clouds->tagGrids.empty()) {
    co_await seconds(kPauseSeconds);
    co_return;
  }
  co_await monster.model().playAction(ArmatureType::att);
  for (const int grid : clouds->tagGrids) monster.runParts().boardEdits->addSpeilSoil_du(grid, clouds->curHp);
}

// Reads the same kind of push as the spore cloud, but the other way round: the cells in `tagGrids`
// are cleared, and `curHp` is the monster's own health after the meal.
Task MonsterDevour(Monster& monster, BaseSkill skill) {
  const auto meal = pushes(monster).getMonsterAddDuqiangInfo(monster.grid(), skill->id);
  if (!meal) co_return;
  showName(monster, skill);
  showCast(monster, skill);
  for (const int grid : meal->tagGrids) monster.runParts().boardEdits->MosterRemoveSoil_du(grid);
  monster.model().showAction(ArmatureType::stay);
  // The number shown is a difference. With 30 health and a pushed 45 it is 15; a pushed -5 counts
  // as 0 and gives -30.
  monster.vitals().hpNumShowM(std::max(meal->curHp, 0) - monster.getMonsterInfo().curHP);
  if (const auto given = pushes(monster).getTheMonsterBuffInfo(monster.grid(), skill->id))
    monster.runParts().team->addContinueBuffToMonster(given->buffs);
  co_await seconds(kDevourSeconds);
}

Task hesitate(Monster&, BaseSkill) {
  co_await seconds(kCastSeconds);
}

Task addMonsterBy_ZiRanZhaoHuan(Monster& monster, BaseSkill) {
  const RunParts& run = monster.runParts();
  monster.model().showAction(ArmatureType::stay);
  co_await seconds(kCastSeconds);
  // Comes before the summon push is looked up, so health is updated even when nobody is summoned.
  run.team->checkAllMonsterHpBySkill();
  const auto summoned = pushes(monster).getTheInfoAddM(monster.grid());
  if (!summoned) co_return;
  for (const auto& info : summoned->addMonsters) {
    if (auto* circle = run.terrain->top<TerrainElement>(info->gridNO)) circle->leave();
    addWithDust(run, info);
  }
}

Task markCells(Monster& monster, BaseSkill) {
  monster.popups().addEffectOnMonster(kBreakEffect);
  co_await seconds(kBreakSeconds);
}

/// Breaks the walls of all marked cells, one after another.
Task Spell_skillChongzhuang(Monster& monster, BaseSkill) {
  const RunParts& run = monster.runParts();
  co_await monster.model().playAction("gongji_02");
  for (const int grid : allGrids()) {
    if (!playerdata.pveMapInfo.monsterFlag.contains(grid)) continue;
    co_await run.boardEffects->addEffectToPos(grid, kChargeEffect);
    // Looked up only after the effect has played, because the wall may have gone while the action
    // was suspended.
    if (auto* wall = run.terrain->top<TerrainSoil>(grid)) wall->monsterDug();
  }
  co_await seconds(kMoveSeconds);
  // Cleared last, since the loop reads the marks again after each wait. Marks left standing would
  // count for the next charge too.
  playerdata.pveMapInfo.monsterFlag.clear();
}

Task checkDoubleSkill(Monster& monster, BaseSkill skill) {
  showCast(monster, skill);
  co_await monster.model().playAction(ArmatureType::att);
  monster.runParts().team->CheckRemoveBuffByType(eBuff_How_End::MONSTER_SKILL_END);
  monster.runParts().team->checkAllMonsterHpBySkill();
}

// Decides who shows the skill's name: `playSkillAction` before the action begins, or the action
// itself, which can look for its push first.
enum class Name {
  AtStart,
  ByAction,  ///< only when the action goes ahead
};

/// The active skills by `type2`.
constexpr struct {
  Skill_Hurt_Type kind;
  Name name;
  Task (*action)(Monster&, BaseSkill);
} kActions[] = {
    {Attack, Name::AtStart, spellGongji},
    {GainArmour, Name::AtStart, SpellSkill_AddHudun},
    {BuffHero, Name::AtStart, ShowAddCommonBuff_toHero},
    {BuffHero2, Name::AtStart, ShowAddCommonBuff_toHero},
    {ReplaceBySpawn, Name::ByAction, replaceBySpawn},
    {BuffMonsters, Name::AtStart, ShowAddCommonBuff},
    {Transform, Name::AtStart, changeMonsterByFighter},
    {SelfDestruct, Name::AtStart, SpellSkill_ZiBao},
    {BreakOrEat, Name::ByAction, spellXun},
    {BreakOrEat2, Name::ByAction, spellXun},
    {BreakOrEat3, Name::ByAction, spellXun},
    {BuffMonsters2, Name::AtStart, ShowAddCommonBuff},
    {Spawn, Name::ByAction, spawn},
    {Flee, Name::AtStart, spellXun},
    {Teleport, Name::ByAction, spellShunyi},
    {Spawn2, Name::ByAction, spawn},
    {SporeCloud, Name::ByAction, spellBaoziYun},
    {SporeCloud2, Name::ByAction, spellBaoziYun},
    {Devour, Name::ByAction, MonsterDevour},
    {Pause, Name::AtStart, hesitate},
    {NaturalSummon, Name::AtStart, addMonsterBy_ZiRanZhaoHuan},
    {MarkCells, Name::AtStart, markCells},
    {Charge, Name::AtStart, Spell_skillChongzhuang},
    {TwinSkill, Name::AtStart, checkDoubleSkill},
    {TwinSkill2, Name::AtStart, checkDoubleSkill},
    {TwinSkill3, Name::AtStart, checkDoubleSkill},
    {SwitchModel, Name::AtStart, checkChangeMondelState},
};

}  // namespace

Task playSkillAction(Monster& monster, BaseSkill skill) {
  for (const auto& [kind, name, action] : kActions) {
    if (skill->type2 != kind) continue;
    // Must stay ahead of the `std::move` below, after which `skill` can no longer be relied on.
    if (name == Name::AtStart) showName(monster, skill);
    return action(monster, std::move(skill));
  }
  return {};
}

bool addMonsterByFighter(Monster& monster) {
  const auto spawned = pushes(monster).getTheInfoAddM(monster.grid());
  if (!spawned) return false;
  for (const auto& info : spawned->addMonsters) addWithDust(monster.runParts(), info);
  return true;
}

bool addMonsterByBianshen(Monster& monster) {
  const auto spawned = pushes(monster).getTheInfoAddM(monster.grid());
  // Unlike in `addMonsterByFighter`, an empty list counts as failure here, which keeps the old
  // monster on the board.
  if (!spawned || spawned->addMonsters.empty()) return false;
  // `addMonster` may return null. The answer is true all the same, so `changeMonsterByFighter`
  // still lets the old monster leave.
  if (Monster* successor = monster.runParts().team->addMonster(spawned->addMonsters.front()))
    successor->model().showAction(ArmatureType::bian2);
  return true;
}

Task checkChangeMondelState(Monster& monster, BaseSkill skill) {
  // Comes first, so that `curState` is read after the pending state has been taken. `ghost` is
  // then fixed before the animations, whatever happens to the state while they play.
  monster.takePendingState();
  const bool ghost = monster.getMonsterInfo().curState == MonsterState::Ghost;
  showCast(monster, skill);
  co_await monster.model().playAction(ArmatureType::bian1);
  // A ghost takes the model from `nth(2)`, any other state the one from `nth(1)`. If that link is
  // missing, the present model id is used again. The change falls between the two halves: `bian1`
  // plays on the old model, `bian2` on the new one.
  monster.model().changeModle(int(skill->links.nth(ghost ? 2 : 1).valueOr(monster.model().mId())));
  co_await monster.model().playAction(ArmatureType::bian2);
}

}  // namespace app
