/*
 * Plays traps by their kind, as coroutines that overlap in time. OnCmdTriggerTrap holds the input,
 * lets playFor choose the bomb, bolt or altar play, and then waits for deaths if they matter to
 * what comes next. Bombs and altars leave their slower strikes in lateStrikes_, which finishDeaths
 * empties; a bolt waits for its own hits. Walls and the clear sweep are reserved by subscriptions
 * that last as long as the coroutine holding them.
 */
#include "app/Battle/map/TrapPlays.h"

#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainTrap.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Board.h"

namespace app {

namespace {

/// The second of a trap's `types`. The kinds 1 to 4 are bolts.
enum class TrapKind {
  // Kind 2 has no name, yet the range test in playFor takes it as a bolt. Kinds 1 and 2 leave
  // without a puff, 3 and 4 with one.
  FirstBolt = 1,
  FirstBoltWithPuff = 3,
  LastBolt = 4,
  Bomb = 5,
  Altar = 6,
  GreatAltar = 7,
  OneTarget = 8
};

constexpr double kFiringDelay = 0.3;

constexpr double kBombStep = 0.5;  ///< from one bomb of a chain to the next
constexpr double kBombStrikes = 1.2;
constexpr double kBoltLeaves = 1.2;
constexpr double kFiresBegin = 0.8;
constexpr double kFireStep = 0.1;
constexpr double kFireLands = 1;  ///< after its start
constexpr double kAltarLeaves = 1.7;

constexpr double kShakeStep = 0.03;

}  // namespace

TrapPlays::TrapPlays(RunParts& run) : RunPart(run, "trapPlays") {
  listen<TriggerTrapResult>([this](const TriggerTrapResult& reply) { OnCmdTriggerTrap(reply); });
}

// The reply is taken by value because the coroutine still reads it after its first wait, when the
// listener's reference may have ended.
Task TrapPlays::OnCmdTriggerTrap(TriggerTrapResult reply) {
  const Subscription hold = run_.input->answered(Awaited::Trap);
  soundhelper.simplePlayEffect(SoundId::Trap);
  // Asked before the play, whose strikes can kill the very monsters it asks about.
  const bool deathsAct = std::ranges::any_of(run_.team->monsters(), actsOnADeath);
  co_await playFor(reply);
  // A value that a kill gives the hero would overwrite that of his next action.
  const bool heroGains = !run_.heroVitals->heldHp().empty() || !run_.heroVitals->heldShield().empty();
  if (deathsAct || heroGains) co_await finishDeaths();
  run_.terrain->createFlagOnSoil(playerdata.pveMapInfo.monsterFlag);
}

/// What a death brings must stand on the board before the hero acts again: the server counts on it.
Task TrapPlays::finishDeaths() {
  // The member is emptied before the first wait, so a change to it meanwhile cannot disturb the
  // loop. The strikes come before the team's deaths because they cause them.
  for (const Task& strike : std::exchange(lateStrikes_, {})) co_await strike;
  co_await run_.team->finishDeaths();
}

/// Nothing plays for a reply that names no trap, or no cell where one is needed.
Task TrapPlays::playFor(const TriggerTrapResult& reply) {
  // Here the result is the id of the trap's row, not a status.
  const auto row = config.find<MazeElementRow>(reply.result);
  if (!row || reply.spellGrids.empty()) return {};
  const int trap = reply.spellGrids.front();
  const Grids& targets = reply.dropGrids;

  // Positions count from 1. An absent entry reads as 0, which matches no kind, so nothing plays.
  const auto kind = TrapKind(row->types.nth(2));
  if (kind == TrapKind::Bomb) return OnTriggerTrapBomb(reply.spellGrids, targets);
  if (kind == TrapKind::Altar || kind == TrapKind::GreatAltar)
    return OnTriggerTrapAltar(trap, targets, row->functype);
  if (kind == TrapKind::OneTarget && !targets.empty())
    return OnTriggerTrapAltar1(trap, targets.front(), row->functype);
  if (kind >= TrapKind::FirstBolt && kind <= TrapKind::LastBolt)
    return OnTriggerTrapBolt(trap, targets, kind >= TrapKind::FirstBoltWithPuff);
  return {};
}

Task TrapPlays::OnTriggerTrapBomb(Grids bombs, Grids targets) {
  // The blast starts together with the first bomb. With one bomb the play ends after 0.5 + 0.5 = 1
  // and the blast strikes at 1.2, so it has to outlive the play; with two the play lasts 1.5.
  lateStrikes_ = {blast(std::move(targets))};
  for (const int bomb : bombs) {
    // Not awaited, so that the next bomb can start while this one is still going off.
    explode(bomb);
    co_await seconds(kBombStep);
  }
  co_await seconds(kBombStep);
}

Task TrapPlays::blast(Grids targets) {
  // Held through the wait and released only after the last target has been hurt.
  const Subscription sweep = run_.sweep->expect();
  co_await seconds(kBombStrikes);
  for (const int target : targets) UpdateMonsterHurt(target);
}

Task TrapPlays::explode(int grid) {
  if (!run_.terrain->cell(grid)) co_return;
  const Grids around = neighbours(grid, Battle::Directs8);
  std::vector<Subscription> walls;
  // Reserved before the bomb fires and held until the coroutine ends, so the walls stay reserved
  // until they have fallen.
  for (const int blasted : around) walls.push_back(run_.terrain->reserveWall(blasted));
  co_await setOff(grid);
  for (const int blasted : around) {
    run_.boardEffects->trapEffect(blasted, EffectId::Explosion);
    UpdateTrapTile(blasted);
    run_.terrain->ClickOpenClouds(blasted);
  }
  run_.boardEffects->shake(kShakeStep, {9, 9}, {1, 1});
}

Task TrapPlays::OnTriggerTrapBolt(int bolt, Grids targets, bool leavesWithPuff) {
  const Task hits = shoot(bolt, std::move(targets));
  co_await seconds(kBoltLeaves);
  // The bolt goes after 1.2 or when its hits are done, whichever is later.
  co_await hits;
  removeTrap(bolt, leavesWithPuff);
}

Task TrapPlays::shoot(int bolt, Grids targets) {
  co_await setOff(bolt);
  for (const int target : targets) {
    const auto* wall = run_.terrain->top<TerrainSoil>(target);
    // A hole does not count as a wall and falls through to the next tests.
    if (wall && !wall->isHole()) {
      run_.boardEffects->removeItemEffect(target);
      strike(target);
    } else if (auto* object = run_.terrain->top<TerrainElement>(target)) {
      object->changeAnimation();
    } else {
      UpdateMonsterHurt(target);
    }
  }
}

Task TrapPlays::OnTriggerTrapAltar(int altar, Grids targets, int fireEffect) {
  setOff(altar);
  lateStrikes_.clear();
  double start = kFiresBegin;
  for (const int target : targets) {
    // The step is added before use: the first fire starts at 0.9, the second at 1.0. Its shake
    // comes 1 later, at 1.9, when the altar has already left at 1.7.
    start += kFireStep;
    lateStrikes_.push_back(burn(target, fireEffect, start));
  }
  co_await seconds(kAltarLeaves);
  removeTrap(altar, true);
}

Task TrapPlays::OnTriggerTrapAltar1(int altar, int target, int fireEffect) {
  setOff(altar);
  lateStrikes_ = {burn(target, fireEffect, 0)};
  co_await seconds(kFireLands);
  removeTrap(altar, true);
}

Task TrapPlays::burn(int grid, int fireEffect, double delay) {
  // Both are reserved before the delay, so a fire that starts late is covered from the beginning.
  const Subscription wall = run_.terrain->reserveWall(grid);
  const Subscription sweep = run_.sweep->expect();
  if (delay > 0) co_await seconds(delay);
  after(kFireLands, [this] { run_.boardEffects->shake(kShakeStep, {8, 8}, {1, 1}); });
  // The strike waits for the effect itself to end, while the shake runs on its own timer.
  co_await run_.boardEffects->trapEffect(grid, fireEffect);
  strike(grid);
}

/// A bomb of a chain may still lie under a wall.
Task TrapPlays::setOff(int grid) {
  auto* trap = run_.terrain->find<TerrainTrap>(grid);
  return trap ? trap->OnTriggerTrap(kFiringDelay) : Task();
}

void TrapPlays::removeTrap(int grid, bool withPuff) {
  // Looked up afresh after the waits, as the trap may have gone meanwhile.
  auto* trap = run_.terrain->find<TerrainTrap>(grid);
  if (!trap) return;
  if (withPuff) run_.boardEffects->removeItemEffect(grid);
  trap->ClearTile();
}

void TrapPlays::strike(int grid) {
  UpdateTrapTile(grid);
  run_.terrain->ClickOpenClouds(grid);
  UpdateMonsterHurt(grid);
}

void TrapPlays::UpdateTrapTile(int grid) {
  run_.terrain->breakWall(grid, /*withoutLocks=*/true);
}

void TrapPlays::UpdateMonsterHurt(int grid) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  if (!monster) return;
  // The number shown is the change: with 100 hit points now and 30 held it is -70. Without a held
  // value no number appears, but the monster still dies.
  if (const auto hp = monster->vitals().GetServerCurMonHp(eHP_When_Update::HP_Update_Action_Trap))
    monster->vitals().hpNumShowM(*hp - monster->getMonsterInfo().curHP);
  monster->combat().playActionDead();
}

}  // namespace app
