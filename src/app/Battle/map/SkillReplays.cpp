/*
 * Plays back on the board what the server has decided about a hero's skill. Casts on himself or a
 * single cell enter through startBattleSelf, and those with blows through BattleToPoint; both
 * choose the replay by the aim in the skill's table row. A replay usually plays the hero's action,
 * then what happens to walls and cells, then the blows, which arrive as pairs. The hold on input
 * travels along by value: it is passed to the hero's turn when the replay is over, or ends with
 * the function that owns it.
 */
#include "app/Battle/map/SkillReplays.h"

#include <algorithm>
#include <span>

#include "app/Battle/Hero/HeroActions.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SkillIds.h"
#include "platform/base/Log.h"

namespace app {

using enum SkillTargetType;

namespace {

constexpr double kBuffStep = 0.1;    ///< from the end of the hero's action to his buffs
constexpr double kSecondStep = 0.3;  ///< from what a skill does on the board to its blows
constexpr double kBlowInterval = 0.25;
constexpr double kVolleyInterval = 0.1;
constexpr double kSecondShield = 0.2;

constexpr std::string_view kCastAction = "gongji_zhang_03";

// Skills that play differently from the others of their aim.
constexpr int kAnySkill = 0;
constexpr int kVolley = 232;
// These take the shield as soon as the cast begins, before the turn moves on.
constexpr int kShieldingSelfCasts[] = {SkillId::TidyUp, SkillId::FollowUp, 326, 353, 368, 369};
constexpr int kMarkBreakers[] = {213, 251, 321};
// A part of the list above: 251 and 321 break the wall and take the shield, while 213 only breaks
// the wall.
constexpr int kShieldingMarkBreakers[] = {251, 321};

constexpr int kBombEffect = 407;
constexpr int kAbsorbEffect = 3010;
constexpr int kMarkedWallEffect = 3011;

/// Under which effect the walls fall for a skill that is aimed at any cell.
int wallEffectOf(int skillID) {
  // Skill 329 gets effect 3001 and 315 gets 7113; the others fall back to 409.
  constexpr int kUsualEffect = 409;
  constexpr struct {
    int skillID, effectID;
  } kOwnEffects[] = {{329, 3001}, {315, 7113}};
  for (const auto& own : kOwnEffects)
    if (own.skillID == skillID) return own.effectID;
  return kUsualEffect;
}

bool isOneOf(int skillID, std::span<const int> skills) {
  return std::ranges::find(skills, skillID) != skills.end();
}

}  // namespace

std::vector<Exchange> exchangesOf(const HeroAreaSkillResult& reply) {
  std::vector<Exchange> blows;
  // Two neighbouring entries make one exchange, and a last entry without a partner is dropped:
  // five entries give two exchanges. Comparing i + 1 with the size also keeps an empty list out of
  // the loop, where size() - 1 would wrap around.
  for (size_t i = 0; i + 1 < reply.spellInfos.size(); i += 2)
    blows.push_back({reply.spellInfos[i], reply.spellInfos[i + 1]});
  return blows;
}

SkillReplays::SkillReplays(RunParts& run) : RunPart(run, "skillReplays") {}

void SkillReplays::startBattleSelf(const HeroSpellResult& reply, Subscription hold) {
  const auto skill = config.find<SkillRow>(reply.spellerSkillID);
  // A skill without a table row counts as one without a target and so ends in the default branch.
  switch (skill ? SkillTargetType(skill->aim) : Skill_TARGET_NONE) {
    case SKill_TARGET_Owner:
      return spellToOwner(*skill, reply.targetPos, std::move(hold));
    case SKill_TARGET_Specal_Sruface:
      // No hold is passed on here, so it ends when this function returns.
      return spellToSruface(*skill);
    case SKill_ADD_BUFF_TO_OTHER_MONSTER:
      return spellToGirdMonster(*skill, reply, std::move(hold));
    case SKill_TARGET_SOIL_Flags:
      return spellToFlag(*skill, reply.targetPos, std::move(hold));
    default:
      skipUnknown(reply.spellerSkillID);
  }
}

// Finds the replay by aim and, where a row names one, by skill. The chosen play method starts the
// replay, and the row's close method waits for it and decides what becomes of the hold.
void SkillReplays::BattleToPoint(const HeroAreaSkillResult& reply, Subscription hold) {
  /// The first row that fits holds.
  static constexpr struct {
    SkillTargetType aim;
    // A row for one skill must stand above the general row of its aim: 232 finds the volley first,
    // and the other skills of that aim go on to the next row. Under SKill_TARGET_Owner_Or_Enemy
    // there is no general row, so a skill other than the two named is skipped.
    int skillID;
    Task (SkillReplays::*play)(Cast);
    // Rows that leave this out give the turn back at the end; the jump skill only frees the input.
    Task (SkillReplays::*close)(Task, Subscription) = &SkillReplays::giveTurnBackAfter;
  } kReplays[] = {
      {Skill_TARGET_ENEMY_ALL, kVolley, &SkillReplays::spellToAllMonsterDelay},
      {Skill_TARGET_ENEMY_ALL, kAnySkill, &SkillReplays::spellToAllMonster},
      {SKill_TARGET_Owner, kAnySkill, &SkillReplays::spellToRandom},
      {SKill_TARGET_Random_NUM, kAnySkill, &SkillReplays::spellToRandom},
      {SKill_TARGET_NineCell, kAnySkill, &SkillReplays::spellToMonsterNext},
      {SKill_TARGET_ARow, kAnySkill, &SkillReplays::spellToMonsterNext},
      {SKill_TARGET_AList, kAnySkill, &SkillReplays::spellToMonsterNext},
      {SKill_TARGET_Specal_Sruface, kAnySkill, &SkillReplays::spellToSrufaceBomb},
      {SKill_TARGET_Anyway_Cell, kAnySkill, &SkillReplays::spellToAnyCell},
      {SKill_TARGET_SOIL_Flags, kAnySkill, &SkillReplays::spellToSoilAndMonster},
      {SKill_TARGET_Owner_Or_Enemy, SkillId::Balance, &SkillReplays::spellToBalance},
      {SKill_TARGET_Owner_Or_Enemy, SkillId::BloodShadow, &SkillReplays::spellToOwnerOrEnemy},
      {SKill_TARGET_JUMP_ALL, kAnySkill, &SkillReplays::spellToJumbAll, &SkillReplays::freeInputAfter},
  };
  const auto skill = config.find<SkillRow>(reply.spellerSkillID);
  const auto replay = std::ranges::find_if(kReplays, [&](const auto& row) {
    return skill && skill->aim == row.aim && (row.skillID == kAnySkill || skill->id == row.skillID);
  });
  if (replay == std::end(kReplays)) return skipUnknown(reply.spellerSkillID);
  (this->*replay->close)((this->*replay->play)(reply), std::move(hold));
}

// The hold lies in the coroutine's frame during the replay, so input stays blocked until the
// hero's turn takes it over.
Task SkillReplays::giveTurnBackAfter(Task replay, Subscription hold) {
  co_await replay;
  run_.heroTurn->heroStepActionOnly(std::move(hold));
}

// The hold has no name because nothing reads it, yet it must stay a parameter taken by value: it
// lives in the coroutine's frame and ends with it, after the replay.
Task SkillReplays::freeInputAfter(Task replay, Subscription /*hold*/) {
  co_await replay;
}

void SkillReplays::skipUnknown(int skillID) {
  print(concat("There is no replay for skill ", skillID));
}

void SkillReplays::spellToOwner(const SkillRow& skill, int targetPos, Subscription hold) {
  if (isOneOf(skill.id, kShieldingSelfCasts)) takeShield();
  if (skill.id == SkillId::TidyUp) run_.skillBar->addSeleckSkillCD();
  // FollowUp goes one of two ways. Aimed at the hero's own grid, it takes a second shield 0.2 s
  // after the first and then steps the turn; aimed elsewhere, it adds an attack to the skill bar
  // and does not step the turn here.
  if (skill.id != SkillId::FollowUp)
    run_.heroTurn->heroStepSpellToOwner(std::move(hold));
  else if (targetPos == kHeroGrid)
    shieldAgain(std::move(hold));
  else
    run_.skillBar->addAttack(skill.id, kHeroGrid);
  // The action is not awaited, so it plays alongside the steps above.
  castWithStaff(skill);
}

Task SkillReplays::shieldAgain(Subscription hold) {
  co_await seconds(kSecondShield);
  takeShield();
  run_.heroTurn->heroStepSpellToOwner(std::move(hold));
}

void SkillReplays::spellToSruface(const SkillRow& skill) {
  run_.boardEdits->AddJuDuYouEr(skill.id);
  castWithStaff(skill);
}

void SkillReplays::spellToGirdMonster(const SkillRow& skill, const HeroSpellResult& reply,
                                      Subscription hold) {
  // The caster's own tile goes before the target is touched. The target is looked up by itself, so
  // the turn steps on even if no monster stands there.
  if (auto* caster = run_.terrain->top<TerrainElement>(reply.spellerPos)) caster->ClearTile();
  touch(skill, reply.targetPos);
  run_.heroTurn->heroStepSpellToOwner(std::move(hold));
}

void SkillReplays::spellToFlag(const SkillRow& skill, int targetPos, Subscription hold) {
  if (isOneOf(skill.id, kMarkBreakers)) breakWalls({targetPos}, EffectId::Explosion);
  if (isOneOf(skill.id, kShieldingMarkBreakers)) takeShield();
  // The cast starts while the arguments are built, and the turn is given back only when it has
  // ended. The walls and the shield above do not wait for it.
  giveTurnBackAfter(castWithStaff(skill), std::move(hold));
}

Task SkillReplays::castWithStaff(const SkillRow& skill) {
  return run_.heroActor->heroBattle(kCastAction, skill.effectid1T, skill.id);
}

/// Where the blows follow the action directly, a skill without any is over at once, while the action plays
/// on.
Task SkillReplays::spellToAllMonster(Cast cast) {
  const Task action = actOverScreen(cast.spellerSkillID);
  if (cast.spellInfos.empty()) co_return;
  co_await action;
  co_await strikeTogether(cast);
}

Task SkillReplays::spellToAllMonsterDelay(Cast cast) {
  // The action is not awaited: the volley runs during it, with the first blow after 0.1 s.
  actOverScreen(cast.spellerSkillID);
  co_await strikeEvery(kVolleyInterval, cast, &SkillReplays::strikeQuickly);
}

Task SkillReplays::spellToRandom(Cast cast) {
  co_await act(cast.spellerSkillID);
  co_await seconds(kSecondStep);
  // Counted from the end of the action, the first blow falls after 0.3 + 0.25 = 0.55 s and the
  // second after 0.8 s.
  co_await strikeEvery(kBlowInterval, cast, &SkillReplays::strikeQuickly);
}

Task SkillReplays::spellToMonsterNext(Cast cast) {
  const Task action = act(cast.spellerSkillID);
  if (cast.spellInfos.empty()) co_return;
  co_await action;
  // Each blow is awaited before the next begins, unlike in strikeTogether, where they overlap.
  for (const Exchange& blow : exchangesOf(cast)) co_await strikeInArea(cast.spellerSkillID, blow);
}

Task SkillReplays::spellToSrufaceBomb(Cast cast) {
  co_await act(cast.spellerSkillID);
  co_await seconds(kMainStep);
  // The bomb falls on the first target cell. Without one it is left out, but the walls and the
  // blows still follow.
  if (!cast.tagGrids.empty())
    co_await run_.boardEffects->skillBombEffect(cast.tagGrids[0], kBombEffect, "baozha");
  breakWalls(cast.desSoilGrids, EffectId::Explosion);
  co_await seconds(kSecondStep);
  co_await strikeTogether(cast);
}

Task SkillReplays::spellToAnyCell(Cast cast) {
  // Not a coroutine itself: it passes on the task of the shared replay.
  return breakWallsAndStrike(cast, cast.desSoilGrids, wallEffectOf(cast.spellerSkillID));
}

Task SkillReplays::spellToSoilAndMonster(Cast cast) {
  return breakWallsAndStrike(cast, cast.tagGrids, kMarkedWallEffect);
}

Task SkillReplays::spellToBalance(Cast cast) {
  co_await act(cast.spellerSkillID);
  co_await seconds(kMainStep);
  co_await run_.boardEffects->skillBalanceEffect(kHeroGrid, kAbsorbEffect);
  std::vector<Task> flights;
  // The flights to the hero start together, one from each cell, even where no monster is left to
  // lose its buffs.
  for (const int grid : cast.desSoilGrids) {
    if (Monster* monster = run_.team->getMonsterByIndex(grid))
      monster->buffs().checkRemoveBuff(eBuff_How_End::CURROUND_END);
    flights.push_back(run_.boardEffects->skillBalanceFly(grid, kHeroGrid));
  }
  // Awaiting them one after another takes as long as the longest flight, as they are all under way
  // already.
  for (const Task& flight : flights) co_await flight;
  co_await seconds(kSecondStep);

  std::vector<Task> sides;
  for (const Exchange& blow : exchangesOf(cast)) {
    co_await seconds(kBlowInterval);
    // Counts the exchanges sent so far, and so pairs each one with its target cell. With two cells
    // and three exchanges, the third flies to the position that its own attack names.
    const size_t index = sides.size();
    sides.push_back(
        flyAndStrike(index < cast.tagGrids.size() ? cast.tagGrids[index] : blow.attck.targetPos, blow));
  }
  for (const Task& side : sides) co_await side;
}

Task SkillReplays::spellToOwnerOrEnemy(Cast cast) {
  co_await act(cast.spellerSkillID);
  co_await seconds(kMainStep);
  co_await strikeEvery(kBlowInterval, cast, &SkillReplays::strikeEitherSide);
}

Task SkillReplays::spellToJumbAll(Cast cast) {
  // BattleToPoint has found this row before it starts the replay, so the pointer is used below
  // without a check.
  const auto skill = config.find<SkillRow>(cast.spellerSkillID);
  const Task action = act(cast.spellerSkillID);
  // Without targets the replay is over at once, while the action plays on.
  if (cast.tagGrids.empty()) co_return;
  co_await action;
  for (const int grid : cast.tagGrids) {
    co_await seconds(kBlowInterval);
    // The hero's own grid can be among the targets; he then plays the action himself, since touch
    // looks only for monsters.
    if (grid == kHeroGrid)
      run_.heroActor->heroBattle(ArmatureType::injury, skill->effectid2T);
    else
      touch(*skill, grid);
  }
}

Task SkillReplays::act(int skillID) {
  co_await run_.heroActions->heroBattle(skillID);
  // Runs on a timer, so a caller that awaits act goes on at the end of the action and not after
  // the buffs.
  after(kBuffStep, [this] { run_.heroActions->heroSkillBuff(); });
}

Task SkillReplays::actOverScreen(int skillID) {
  co_await act(skillID);
  run_.boardEffects->skillShowEffect(skillID);
}

// Takes the walls by value, because the coroutine reads them only after its first waits, when the
// caller's list may be gone.
Task SkillReplays::breakWallsAndStrike(Cast cast, std::vector<int> walls, int effectID) {
  co_await act(cast.spellerSkillID);
  co_await seconds(kMainStep);
  breakWalls(walls, effectID);
  co_await seconds(kSecondStep);
  co_await strikeTogether(cast);
}

Task SkillReplays::strikeTogether(Cast cast) {
  std::vector<Task> sides;
  // The blows are all started in this loop and awaited in the next, so they play at the same time
  // and the method ends with the slowest.
  for (const Exchange& blow : exchangesOf(cast)) sides.push_back(strikeInArea(cast.spellerSkillID, blow));
  for (const Task& side : sides) co_await side;
}

Task SkillReplays::strikeEvery(double interval, Cast cast, Strike how) {
  std::vector<Task> sides;
  for (const Exchange& blow : exchangesOf(cast)) {
    // The wait comes before each blow, the first included, and does not depend on how long a blow
    // plays. At 0.25 s, three blows start after 0.25, 0.5 and 0.75 s and may overlap; the method
    // ends when all of them have.
    co_await seconds(interval);
    sides.push_back((this->*how)(blow));
  }
  for (const Task& side : sides) co_await side;
}

Task SkillReplays::strike(Exchange blow) {
  // The clouds over the cell open first, so that the blow can be seen, and they open even if no
  // monster is found.
  run_.terrain->ClickOpenClouds(blow.attck.targetPos);
  Monster* monster = run_.team->getMonsterByIndex(blow.attck.targetPos);
  // An empty task stands for a blow with nothing to play, so callers can treat both cases alike.
  return monster ? monster->combat().fighter(blow) : Task();
}

Task SkillReplays::strikeInArea(int skillID, Exchange blow) {
  // Called for each exchange, so a Judgement with three blows updates the shield three times.
  if (skillID == SkillId::Judgement) takeShield();
  return strike(blow);
}

Task SkillReplays::strikeQuickly(Exchange blow) {
  run_.terrain->ClickOpenClouds(blow.attck.targetPos);
  return hitQuickly(blow);
}

/// In a pair that strikes the hero, the blow on him comes first.
Task SkillReplays::strikeEitherSide(Exchange blow) {
  if (blow.attck.targetPos != kHeroGrid) return hitQuickly(blow);
  run_.heroActions->heroHurtShow(blow.attck);
  return {};
}

Task SkillReplays::hitQuickly(const Exchange& blow) {
  // A critical blow uses up the buffs that last until one, even if the monster is no longer there.
  if (blow.attck.isCrit > 0) run_.heroEffects->checkRemoveBuff(eBuff_How_End::HERO_CRIT_TO_END);
  Monster* monster = run_.team->getMonsterByIndex(blow.attck.targetPos);
  return monster ? monster->combat().fighterHurt(blow) : Task();
}

Task SkillReplays::flyAndStrike(int grid, Exchange blow) {
  // The blow lands only when the flight has reached its cell, whichever side stands there.
  co_await run_.boardEffects->skillBalanceFly(kHeroGrid, grid);
  co_await strikeEitherSide(blow);
}

/// A skill that only gives buffs reaches a monster.
void SkillReplays::touch(const SkillRow& skill, int grid) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  // The monster may be gone from the cell; then neither the effect nor its buffs are played.
  if (!monster) return;
  monster->popups().showEffect(skill.effectid2T);
  monster->buffs().CheckBuffByType(eBuff_How_Add::Hero_Active_Skill_Added, MonsterBuffs::kCastByHero);
  monster->combat().playActionImHurt();
}

void SkillReplays::breakWalls(const std::vector<int>& grids, int effectID) {
  for (const int grid : grids) {
    run_.boardEffects->skillRemoveSoil(grid, effectID);
    // Checked after every single wall and not once at the end, so three walls mean three checks of
    // the monsters' buffs.
    run_.team->checkAllMonsterBuffGridTp();
  }
}

void SkillReplays::takeShield() {
  run_.heroVitals->updateHudunByWhen(eHP_When_Update::HP_Update_Use_Skill);
}

}  // namespace app
