#include "practice/run/rooms/Layout.h"

#include <span>

#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Route.h"

namespace practice::run {

namespace {

/// In the order in which a player gets to know them.
constexpr int kCommon[] = {1, 3, 2, 4, 5, 6, 8, 9, 10, 12, 17, 18, 20, 21, 22, 23, 25, 26};
constexpr int kElites[] = {13, 14, 15, 16, 19, 24};

/// The first few of a list at the start of the game, and all of it from the second chapter on.
int pickKnown(Play& play, std::span<const int> monsters) {
  constexpr double kEasiest = 0.7, kAllKnown = 1.35;
  const double share = (difficultyOf(play.run, play.sheets) - kEasiest) / (kAllKnown - kEasiest);
  const int size = int(monsters.size());
  return play.dice.pick(monsters.first(size_t(std::clamp(int(share * size), 2, size))));
}

}  // namespace

void layOpenFloor(Play& play) {
  play.room().cells.fill({.lit = true});
  play.room().at(kDoorGrid).element = doorOf(play.run, play.sheets);
}

void layWalledRoom(Play& play) {
  play.room().cells.fill({.wall = styleOf(play.run, play.sheets)});
  carve(play, {kHeroGrid});
  play.room().at(play.dice.pick(rowAt(kDoorGrid))).element = doorOf(play.run, play.sheets);
}

void hideDoorUntilCleared(Play& play) {
  Room& room = play.room();
  room.at(kDoorGrid).wall = styleOf(play.run, play.sheets);
  room.at(kDoorGrid).lit = false;
  // The client takes a cell between two lit ones as lit.
  for (const int grid : {kDoorGrid - 1, kDoorGrid + 1}) room.at(grid) = {.wall = WallId::Hole};
}

void carve(Play& play, const Grids& grids) {
  for (const int grid : grids) play.room().uncover(grid);
}

Grids vacantCells(Play& play, const Grids& among) {
  const Room& room = play.room();
  return gridsWhere([&](int grid) {
    const RoomCell& cell = room.at(grid);
    return holds(among, grid) && grid != kHeroGrid && cell.element == 0 && cell.wall != WallId::Hole &&
           !room.monsterAt(grid);
  });
}

Grids hidingPlaces(Play& play, int count) {
  const Grids walls = gridsWhere([&](int grid) { return Wall::isOrdinary(play.room().at(grid).wall); });
  return play.dice.some(vacantCells(play, walls), count);
}

void hideMonsters(Play& play, int count) {
  for (const int grid : hidingPlaces(play, count)) placeMonster(play, commonMonster(play), grid);
}

int commonMonster(Play& play) {
  return pickKnown(play, kCommon);
}

int eliteMonster(Play& play) {
  return pickKnown(play, kElites);
}

}  // namespace practice::run
