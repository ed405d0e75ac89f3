/*
 * Answers what lies, stands or hides on each cell of a room, and opens fog and walls. Cells and
 * monsters are stored apart and meet only by cell number, so a monster under a wall has to be
 * shown when that wall goes.
 */
#include "practice/run/Room.h"

namespace practice::run {

int Room::objectAt(int grid) const {
  return isValidGrid(grid) && at(grid).wall == WallId::None ? at(grid).element : 0;
}

Grids Room::gridsOf(int element) const {
  // Asking for 0 would also return the walled cells, as `objectAt` gives 0 for them.
  return gridsWhere([&](int grid) { return objectAt(grid) == element; });
}

Monster* Room::monsterAt(int grid) const {
  for (const auto& monster : monsters)
    if (monster->grid == grid) return monster.get();
  return nullptr;
}

Monsters Room::visibleMonsters() const {
  Monsters found;
  for (const auto& monster : monsters)
    if (monster->isVisible()) found.push_back(monster.get());
  std::ranges::sort(found, {}, &Monster::grid);
  return found;
}

bool Room::isBare(int grid) const {
  const RoomCell& cell = at(grid);
  return grid != kHeroGrid && cell.lit && cell.wall == WallId::None && cell.element == 0 && !monsterAt(grid);
}

bool Room::isGuarded(int grid) const {
  constexpr int kDragons = 10;
  if (at(grid).wall == WallId::None || at(grid).wall == WallId::Poison) return false;
  return std::ranges::any_of(monsters, [&](const auto& monster) {
    // A monster of this type does not guard, unless it is a dragon; nor does one that sleeps or
    // hides.
    const bool roams = monster->row->leixing == 1 && monster->row->stirps2 != kDragons;
    return monster->isAwake() && !roams && touches(monster->grid, grid);
  });
}

void Room::light(int grid) {
  const bool hidesDoor = row->elementBOSS != 0;
  for (const int near : crossAt(grid)) at(near).lit |= !hidesDoor || at(near).wall != WallId::Hole;
}

bool Room::uncover(int grid) {
  // Comes before the test, so the fog opens even when the result is false.
  light(grid);
  int& wall = at(grid).wall;
  if (!Wall::canFall(wall)) return false;
  wall = WallId::None;
  if (Monster* monster = monsterAt(grid)) {
    // Only the state changes: a sleeper keeps its intent and goes on sleeping in the open.
    monster->state = MonsterState::Shown;
    monster->lately.uncovered = true;
  }
  return true;
}

void Room::removeObjects(const Grids& grids) {
  for (const int grid : grids) at(grid).element = 0;
}

}  // namespace practice::run
