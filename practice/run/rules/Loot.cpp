/*
 * Turns slain monsters, chests and other finds into gold and items for the player. The find
 * functions only roll and build items. dropLoot pays the coins, asks whether the whole batch fits,
 * and either earns it or parks it in run.waitingLoot under its cell. A parked batch leaves through
 * settleWaitingLoot, which takes or discards it, or through dropWaitingLoot, which drops
 * everything once more in one heap.
 */
#include "practice/run/rules/Loot.h"

#include <set>

#include "app/Common/Config/ItemTables.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Route.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

// 1001 stands twice and so has two of the nine places that findSupplies picks from.
constexpr int kSupplies[] = {1001, 1001, 1002, 1101, 1102, 1501, 1401, 80, 7};
constexpr int kFirstEquipmentRoom = 46;  ///< its lesson needs a piece of equipment
constexpr int kSecondTierFromLevel = 3;

Goods asGoods(const Items& items) {
  Goods goods;
  for (const auto& piece : items) goods.push_back(item(piece));
  return goods;
}

// Only two neighbouring qualities pass: luck 1 with a roll of 1 makes best 3, so qualities 2 and
// 3. The list can come out empty, and callers must allow for that.
std::vector<int> suitableEquipment(Play& play, int luck) {
  const int tier = monsterLevelOf(play.run, play.sheets) < kSecondTierFromLevel ? 1 : 2;
  const int best = 1 + luck + play.dice.roll(0, 1);
  std::vector<int> suitable;
  for (const EquipmentRow& row : play.sheets.rows<EquipmentRow>())
    if (row.cengji1 <= tier && row.quality <= best && row.quality >= best - 1 &&
        mayWear(play.hero(), row, play.sheets))
      suitable.push_back(row.ID);
  return suitable;
}

Items makeSome(Play& play, const std::vector<int>& kinds, int count) {
  Items found;
  for (const int id : play.dice.some(kinds, count)) found.push_back(makeItem(id, 1, play.sheets));
  return found;
}

}  // namespace

Items earn(Play& play, const Goods& goods) {
  tagAdventrueCountInfo& statistics = play.run.statistics;
  for (const Amount& amount : goods)
    if (amount.kind == Amount::Gold) statistics.getMoneyNum += int(amount.num);
  const Items gained = grant(play.player, goods);
  for (const auto& stack : gained) {
    auto& listed = statistics.getItemInfo;
    // Stacks with the same onlyID share one entry, so amounts of 2 and then 3 read 5.
    const auto same = std::ranges::find(listed, stack->onlyID, &tagMazeeGetItemInfo::itemOnlyID);
    (same == listed.end() ? listed.emplace_back(tagMazeeGetItemInfo{stack->onlyID}) : *same).itemNum +=
        stack->itemNum;
  }
  return gained;
}

std::shared_ptr<ItemInfo> findEquipment(Play& play, int luck) {
  const std::vector<int> suitable = suitableEquipment(play, luck);
  return suitable.empty() ? findSupplies(play) : makeItem(play.dice.pick(suitable), 1, play.sheets);
}

Items findDifferentEquipment(Play& play, int count, int luck) {
  return makeSome(play, suitableEquipment(play, luck), count);
}

std::shared_ptr<ItemInfo> findSupplies(Play& play) {
  return makeItem(play.dice.pick(kSupplies), 1, play.sheets);
}

Items findDifferentSupplies(Play& play, int count) {
  // The set drops the second 1001, so that one kind cannot come out twice.
  const std::set<int> kinds(std::begin(kSupplies), std::end(kSupplies));
  return makeSome(play, {kinds.begin(), kinds.end()}, count);
}

void dropLoot(Play& play, int grid, int coins, const Items& items) {
  earn(play, {gold(coins)});
  // The batch is judged as a whole: if it does not fit, all of it waits. The coins are paid either
  // way.
  const bool isFull = !fits(play.player, asGoods(items));
  if (isFull) play.run.waitingLoot[grid] = items;
  play.report.board.loot(grid, coins, isFull ? items : earn(play, asGoods(items)), isFull);
}

void dropMonsterLoot(Play& play, const Monster& monster) {
  if (play.run.mode == RunMode::Training) return;
  const int rank = monster.row->isboss;
  // Stolen gold goes back through plain grant, so it does not count as found.
  grant(play.player, {gold(amountOf(monster.buffs, BuffId::StolenGold))});
  Items items;
  // The chance grows with the square of the rank: 10, 40 and 90 for ranks 1 to 3. Supplies are
  // rolled for only when this fails.
  if (play.room().row->ID == kFirstEquipmentRoom || play.dice.chance(10 * rank * rank)) {
    items.push_back(findEquipment(play, rank - 1));
  } else if (play.dice.chance(20)) {
    items.push_back(findSupplies(play));
  }
  dropLoot(play, monster.grid, rank * monster.level * play.dice.roll(3, 8), items);
}

void openChest(Play& play, int grid, int grade) {
  Items items{findSupplies(play)};
  if (grade > 1) items.push_back(findEquipment(play, grade - 1));
  if (chanceOf(play, Blood::Scavenger)) items.push_back(findSupplies(play));
  play.player.publish(ChestOpened{});
  // The drop takes the experience along, so that has to be there first.
  gainHeroExp(play, 2 * grade, grid, ExpMoment::Pick_Box);
  dropLoot(play, grid, grade * play.dice.roll(10, 30), items);
}

void dropWaitingLoot(Play& play) {
  Items left;
  // The map is emptied first, because dropLoot may park the whole heap in it again.
  for (const auto& [grid, items] : std::exchange(play.run.waitingLoot, {}))
    left.insert(left.end(), items.begin(), items.end());
  if (play.run.room && play.room().waitingGift)
    left.push_back(std::exchange(play.room().waitingGift, nullptr));
  if (!left.empty()) dropLoot(play, kHeroGrid, 0, left);
}

void settleWaitingLoot(Play& play, int grid, bool take) {
  // The entry is taken out in either case, so items that are given up are gone, and a second
  // answer finds nothing.
  const auto waiting = play.run.waitingLoot.extract(grid);
  if (waiting && take) earn(play, asGoods(waiting.mapped()));
}

}  // namespace practice::run
