/*
 * Frames the settling of one request: the constructor notes where the client has each monster, the
 * rules then change the room through this object, and `close` settles the last sums just before
 * the reply.
 */
#include "practice/run/Play.h"

namespace practice::run {

Play::Play(Player& player)
    : player(player),
      account(*player.account),
      sheets(player.sheets()),
      run(account.own<Run>()),
      dice(run.dice),
      report(player) {
  if (!run.room) return;
  // Clears the flags of the last exchange. A monster added later in this request keeps `kNoGrid`,
  // so `isNew` holds for it.
  for (const auto& monster : room().monsters) monster->lately = {.address = monster->grid};
}

Grids Play::freeCells(int count) {
  const auto isFree = [&](int grid) {
    const bool underBoss = room().isBossRoom() && touches(grid, kCentreGrid);
    return room().isBare(grid) && !isReserved(grid) && !underBoss;
  };
  return dice.some(gridsWhere(isFree), count);
}

void Play::remove(Monster& monster) {
  auto& monsters = room().monsters;
  const auto held = std::ranges::find(monsters, &monster, &std::shared_ptr<Monster>::get);
  reserve(monster.grid);
  // Kept before the erase, which might otherwise free the monster while the caller still refers to
  // it.
  gone_.push_back(*held);
  monsters.erase(held);
}

bool Play::isPresent(const Monster& monster) const {
  return std::ranges::count(room().monsters, &monster, &std::shared_ptr<Monster>::get) > 0;
}

void Play::close() {
  // The exchange leaves 0 behind, so a second reply would not take the gold again.
  account.role.basicInfo.money -= std::exchange(stolenGold, 0);
  report.hero.sendGauges();
}

bool isOnRun(Account& account) {
  return account.hero() && account.own<Run>().isOn();
}

bool heroCanAct(Account& account) {
  return isOnRun(account) && account.own<Run>().room && account.hero()->curHP > 0;
}

}  // namespace practice::run
