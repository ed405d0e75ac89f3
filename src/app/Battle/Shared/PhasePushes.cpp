/*
 * Sorts the pushes about monsters' turns into queues by kind as they arrive, so that a turn can
 * later pull its own by cell and, for skills, by skill id. A getter removes what it returns, while
 * `bringsMonsterTo` only looks at what still waits. Loot enters through `holdDrop`, not through a
 * listener. `resetMonsterInfos` empties the queues together but leaves the latest bursts, which
 * lie outside them.
 */
#include "app/Battle/Shared/PhasePushes.h"

#include <algorithm>

namespace app {
namespace {

/// From here on the target of a monster's blow is no cell: it marks an explosion or a pursuit.
constexpr int kFirstSpecialTarget = 100;

}  // namespace

PhasePushes::PhasePushes(RunParts& run) : RunPart(run, "phasePushes") {
  listen<MonsterAttack>([this](const MonsterAttack& push) { held_.attacks.add(push); });
  listen<MonstersAdded>([this](const MonstersAdded& push) {
    // A push with another result is not queued, so `bringsMonsterTo` does not count its monsters
    // either.
    if (push.result == 0) held_.spawns.add(push);
  });
  listen<MonsterSelfDestruct>([this](const MonsterSelfDestruct& push) { held_.selfDestructs.add(push); });
  listen<MonsterMoved>([this](const MonsterMoved& push) { held_.moves.add(push); });
  listen<PoisonWallsLaid>([this](const PoisonWallsLaid& push) { held_.poisonWalls.add(push); });
  listen<MonsterNextIntent>([this](const MonsterNextIntent& push) { held_.intents.add(push); });
  listen<MonsterPoisonBurst>([this](const MonsterPoisonBurst& push) {
    // Bursts without a skill pile up in order; one with a skill overwrites the one before it.
    if (push.skillId == 0)
      held_.mDuBaoInfo.add(push);
    else
      mDu_nowInfo_ = push;
  });
  listen<HeroPoisonBurst>([this](const HeroPoisonBurst& push) { mHero_duBaoInfo_ = push; });
}

std::optional<MonsterAttack> PhasePushes::getTheInfoAcBattle(int grid) {
  return held_.attacks.take([=](const MonsterAttack& push) {
    // A blow with a special target stays queued: if targets 100 and 24 wait for the same attacker,
    // this takes the one for 24.
    return push.counterattack.spellerPos == grid && push.counterattack.targetPos < kFirstSpecialTarget;
  });
}

std::optional<MonstersAdded> PhasePushes::getTheInfoAddM(int grid) {
  return held_.spawns.take(&MonstersAdded::spellGrid, grid);
}

std::optional<MonsterSelfDestruct> PhasePushes::getTheMonsterBombInfo(int grid, int skillID) {
  return held_.selfDestructs.take(
      [=](const MonsterSelfDestruct& push) { return push.monGrid == grid && push.skillID == skillID; });
}

std::optional<MonsterMoved> PhasePushes::getMonsterXunInfo(int grid, int skillID) {
  return held_.moves.take(
      [=](const MonsterMoved& push) { return push.spellGrid == grid && push.skillId == skillID; });
}

std::optional<PoisonWallsLaid> PhasePushes::getMonsterAddDuqiangInfo(int grid, int skillID) {
  return held_.poisonWalls.take(
      [=](const PoisonWallsLaid& push) { return push.spellGrid == grid && push.skillId == skillID; });
}

std::optional<MonsterNextIntent> PhasePushes::getMonsterEt(int grid) {
  return held_.intents.take(&MonsterNextIntent::mGrid, grid);
}

std::optional<MonsterBuffInfo> PhasePushes::getTheMonsterBuffInfo(int grid, int skillID) {
  return held_.mBuffInfo.take(
      [=](const MonsterBuffInfo& info) { return info.spellGrid == grid && info.skillId == skillID; });
}

bool PhasePushes::bringsMonsterTo(int grid) const {
  // Moves count by their destination, spawns by the cell of each monster they add. Once a getter
  // has taken a push, it no longer counts here.
  return std::ranges::count(held_.moves.waiting(), grid, &MonsterMoved::toGrid) > 0 ||
         std::ranges::any_of(held_.spawns.waiting(), [grid](const MonstersAdded& push) {
           return std::ranges::any_of(push.addMonsters,
                                      [grid](const auto& monster) { return monster->gridNO == grid; });
         });
}

void PhasePushes::holdDrop(HeldDrop held) {
  // `question` waits along with the loot, so a reset that discards the drop also ends that claim.
  held_.drops.add(std::move(held));
}

std::optional<HeldDrop> PhasePushes::takeDrop(int grid) {
  return held_.drops.take([grid](const HeldDrop& held) { return held.drop.dropGrid == grid; });
}

}  // namespace app
