/*
 * Takes a snapshot of a run from the account, for comparison with what a client shows, and turns
 * such a snapshot into text. `standingOf` reads the hero first and the board only if there is a
 * room. Its maps leave out what is absent, so the other side must do the same to compare equal.
 */
#include "practice/run/Standing.h"

#include "platform/base/Concat.h"
#include "practice/run/rules/Cards.h"

namespace practice::run {

namespace {

std::string pairs(const std::map<int, int>& values) {
  std::string text;
  // Each pair brings its own leading space: {3: 2, 5: 1} gives " 3:2 5:1", and an empty map leaves
  // the label bare. The map's order keeps the text stable.
  for (const auto [key, value] : values) text += concat(" ", key, ":", value);
  return text;
}

}  // namespace

std::map<int, int> amountsOf(const std::vector<tagBuff>& buffs) {
  std::map<int, int> amounts;
  // If an id occurs twice, the later entry wins.
  for (const tagBuff& buff : buffs) amounts[buff.buffId] = buff.effectVal;
  return amounts;
}

Standing standingOf(Account& account) {
  const HeroInfo& hero = *account.hero();
  const Run& run = account.own<Run>();
  Standing standing{.hp = hero.curHP,
                    .shield = hero.huDun,
                    .energy = run.gauges().energyNum,
                    .gold = account.role.basicInfo.money,
                    .buffs = amountsOf(account.heroes.heroBuffs)};
  // Slots count from 1. An empty slot gets no entry, while a card that is ready has one with 0.
  for (int slot = 1; slot <= kDeckSize; ++slot)
    if (const auto card = cardInSlot(hero, slot)) standing.cooldowns[slot] = card->cdTime;
  if (!run.room) return standing;
  for (int grid = 0; grid < kCells; ++grid) {
    if (const int wall = run.room->at(grid).wall)
      standing.walls[grid] = Wall::isOrdinary(wall) ? Wall::Plain : wall;
    // An object under a wall yields 0 here and stays out until the wall is gone.
    if (const int object = run.room->objectAt(grid)) standing.objects[grid] = object;
  }
  // Hidden monsters are included, told apart by their flag alone.
  for (const auto& monster : run.room->monsters)
    standing.monsters[monster->grid] = {monster->id(), monster->hp, monster->intent, monster->isVisible(),
                                        amountsOf(monster->buffs)};
  return standing;
}

std::string describe(const Standing& it) {
  std::string text = concat("hp ", it.hp, "\nshield ", it.shield, "\nenergy ", it.energy, "\ngold ", it.gold,
                            "\ncooldowns", pairs(it.cooldowns), "\nbuffs", pairs(it.buffs), "\nwalls",
                            pairs(it.walls), "\nobjects", pairs(it.objects), "\n");
  for (const auto& [grid, foe] : it.monsters)
    text += concat(foe.isVisible ? "monster " : "hidden monster ", foe.monsterID, " on ", grid, ": hp ",
                   foe.hp, ", intent ", foe.intent, ", buffs", pairs(foe.buffs), "\n");
  return text;
}

}  // namespace practice::run
