/*
 * Takes a snapshot of a line-up from the player's own data or from an opponent's, and answers
 * questions about the whole hall. Later changes of the groups do not reach a Lineup, so a new one
 * is built for each refresh.
 */
#include "app/Dlgs/Lineups/Lineup.h"

#include <algorithm>

#include "app/Data/HeroDataMgr.h"

namespace app {

template <class Find>
void Lineup::fill(const OrderedMap<int, uint32_t>& group, Find find) {
  for (int slot = 1; slot <= kSlots; ++slot) {
    const uint32_t onlyID = group.get(slot);
    if (onlyID == 0) continue;
    // Noted before the lookup, so a slot whose hero has no record is still listed.
    occupied_.push_back(slot);
    heroes_[slot - 1] = find(onlyID);
  }
}

Lineup::Lineup(LineupKind kind) {
  fill(kind == LineupKind::Defence ? herodatamgr.vahallaGroup : herodatamgr.vahallaOwnGroup,
       [](uint32_t onlyID) { return herodatamgr.getVahallaHeroData(onlyID); });
}

Lineup::Lineup(const ArenaOpponent& opponent) {
  fill(opponent.vahallaGroup, [&](uint32_t onlyID) { return opponent.vahallaHeros.get(onlyID); });
}

int64_t Lineup::power() const {
  int64_t sum = 0;
  // Heroes without a record add nothing.
  for (const auto& hero : heroes_)
    if (hero) sum += hero->zhanli;
  return sum;
}

std::set<uint32_t> hallMembers() {
  std::set<uint32_t> ids;
  for (const auto& hero : herodatamgr.vahallaHeros) ids.insert(hero->onlyID);
  return ids;
}

const std::vector<std::shared_ptr<HallHero>>& hallByPower() {
  // Sorts the shared list in place, so it must not be called while looping over that list. Heroes
  // of equal power keep their order.
  std::ranges::stable_sort(herodatamgr.vahallaHeros, std::greater(), &HallHero::zhanli);
  return herodatamgr.vahallaHeros;
}

}  // namespace app
