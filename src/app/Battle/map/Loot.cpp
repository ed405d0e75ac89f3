/*
 * Plays what drops on a board cell: a sound, the gold and the items. A LootDrop push is either
 * played at once through DropFrom or parked in phasePushes until the room reports the death on
 * that cell; what no death has claimed is released by playRest. Stolen gold has a path of its own,
 * from a SingleValueChanged push to showStolenGold.
 */
#include "app/Battle/map/Loot.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Data/HeroData.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr int kDropSound = 169;

// When the first item flies.
constexpr double kItemDelay = 0.6;
constexpr double kItemDelayOfGoldenChest = 1.9;
constexpr double kItemDelayOfPickUp = 0.001;
constexpr int kGoldenChest = 3;  ///< the second of a box's `types`

constexpr double kCoinBurstDelay = 0.1;
constexpr double kSkillGoldDelay = 1;

constexpr int kTheftEffect = 7109;
constexpr double kTheftDelay = 0.7;

/// Removes the object that the loot comes out of, unless that is a door or a chest, which opens by itself.
/// Answers how long the items wait.
double openSource(TerrainElement* object) {
  if (!object) return kItemDelay;
  const MazeElementRow& row = object->conf();
  if (row.sorttype == MazeElementCustomType::EXIT_RECORD ||
      row.sorttype == MazeElementCustomType::Bao_Xiang) {
    // Only a BOX whose second type is 3 gets the long wait of 1.9; other chests and recorded exits
    // get 0.6, the same as a cell without an object.
    const bool isGolden = object->kind() == MazeElementType::BOX && row.types.nth(2) == kGoldenChest;
    return isGolden ? kItemDelayOfGoldenChest : kItemDelay;
  }
  object->leave();
  return kItemDelayOfPickUp;
}

}  // namespace

Loot::Loot(RunParts& run) : RunPart(run, "loot") {
  listen<LootDrop>([this](const LootDrop& drop) { onCmdDrop(drop); });
  listen<SingleValueChanged>([this](const SingleValueChanged& push) {
    // For this kind of value, pram is the cell and val the amount of gold. Other kinds are ignored
    // here.
    if (push.valType == ValueKind::TakenGold) showStolenGold(push.pram, push.val);
  });
}

void Loot::onCmdDrop(const LootDrop& drop) {
  // Where no monster stands or will stand, no death would play it, and none does after the hero's own.
  const int grid = drop.dropGrid;
  const bool isOfMonster = run_.team->getMonsterByIndex(grid) || run_.phasePushes->bringsMonsterTo(grid);
  const bool heroLives = run_.ui->CurHero().base->curHP > 0;
  if (run_.input->isBlocked() && isOfMonster && heroLives)
    return run_.phasePushes->holdDrop(
        {drop, drop.isPacketFull == 1 ? run_.drops->expectQuestion() : Subscription()});
  DropFrom(drop);
  // Loot that plays at once reports Pick_Box. Held loot does not pass here: its death reports
  // Kill_Monster through checkMonsterEquip, and playRest reports no experience at all.
  run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::Pick_Box, drop.dropGrid);
}

void Loot::checkMonsterDrop_monsterStep(int grid) {
  if (const auto held = run_.phasePushes->takeDrop(grid)) DropFrom(held->drop);
  checkMonsterEquip(grid);
}

void Loot::playRest() {
  for (const HeldDrop& held : run_.phasePushes->takeDrops()) DropFrom(held.drop);
}

void Loot::checkMonsterEquip(int grid) {
  run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::Kill_Monster, grid);
}

void Loot::DropFrom(const LootDrop& drop) {
  soundhelper.simplePlayEffect(kDropSound);
  const double delay = openSource(run_.terrain->top<TerrainElement>(drop.dropGrid));
  // The coins are not awaited, so the items keep to their own delay. With addMoney at 0 no gold
  // flies, even if skilladdMoney is above 0.
  if (drop.addMoney > 0) MonsterDrop_jinbi(drop.dropGrid, drop.addMoney, drop.skilladdMoney);
  run_.drops->dropItems(drop, delay);
}

// Takes plain values because the LootDrop may be gone once the first wait suspends. With money 50
// and skillMoney 10, the 50 fly after the burst and the 10 a second later.
Task Loot::MonsterDrop_jinbi(int grid, int64_t money, int64_t skillMoney) {
  co_await seconds(kCoinBurstDelay);
  co_await run_.boardEffects->addEffectToPos(grid, BoardEffects::kCoinBurst, "jinbidiaoluo_diwu_01");
  run_.flights->jinBi_fly(grid, money);
  if (skillMoney <= 0) co_return;
  co_await seconds(kSkillGoldDelay);
  run_.flights->jinBi_fly(grid, skillMoney);
}

Task Loot::showStolenGold(int grid, int64_t amount) {
  co_await seconds(kTheftDelay);
  co_await run_.boardEffects->addEffectToPos(grid, kTheftEffect);
  run_.flights->jinBi_fly(grid, amount);
}

}  // namespace app
