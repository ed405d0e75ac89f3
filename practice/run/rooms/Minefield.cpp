#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Traps.h"

// An altar kills monsters behind their walls, until it is spent or the hero digs one up.
namespace practice::run {

namespace {

constexpr int kAltar = 753;
constexpr int kProbes = 2;

void build(Play& play) {
  layWalledRoom(play);
  carve(play, {kAltarGrid});
  play.room().at(kAltarGrid).element = kAltar;
  placeMonster(play, commonMonster(play), play.dice.pick({17, 21, 23}));
  hideMonsters(play, 3);
  play.room().puzzle = {.nCount = kProbes};
}

void onDug(Play& play, int grid) {
  if (!play.room().monsterAt(grid)) return;
  play.room().removeObjects({kAltarGrid});
  play.reserve(kAltarGrid);
}

const RoomRegistration minefield({.kinds = {RoomDetailType::Room_Minesweeper},
                                  .build = build,
                                  .onDug = onDug,
                                  .isLocked = whileMonstersLive});

}  // namespace

bool probeWall(Play& play, int grid) {
  Room& room = play.room();
  if (room.objectAt(kAltarGrid) != kAltar || !room.puzzle || !isValidGrid(grid)) return false;
  // The probe also takes the object of its cell, which must not be the door.
  const RoomCell& cell = room.at(grid);
  if (!Wall::canFall(cell.wall) || isDoor(cell.element)) return false;
  room.removeObjects({grid});
  if (--room.puzzle->nCount <= 0) room.removeObjects({kAltarGrid});
  play.reserve(kAltarGrid);
  // Only the reply starts the play: earlier loot could be shown before the monster has died.
  play.report.board.deferLoot();
  devastate(play, {grid});
  return true;
}

}  // namespace practice::run
