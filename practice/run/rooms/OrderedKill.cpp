/*
 * Marks one monster at a time and reports how hits and kills agree with the mark. The puzzle
 * carries the state: elemParams[0] is the marked cell, a wrong kill drops the puzzle, and isOpened
 * becomes 1 with the last right kill. The mark is the front of room.monsters, so the order of that
 * list is the order asked for.
 */
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Monsters.h"

// The chest opens for a hero who kills the monsters in the order in which they are marked.
namespace practice::run {

namespace {

using enum OrderedKillOutcome;

constexpr int kChest = 505;
constexpr int kMonsters = 3;

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  room.at(kOrderedKillChestGrid).element = kChest;
  for (const int grid : play.dice.some(Grids{6, 7, 8, 11, 13}, kMonsters))
    placeMonster(play, play.dice.pick(kSimpleMonsters), grid);
  room.puzzle = {.nCount = kMonsters, .elemParams = {room.monsters.front()->grid}};
}

/// The cell of the marked monster, while there is one.
std::optional<int> targetOf(const Room& room) {
  // Empty once the game is decided, lost or won, which silences onHit and onGone from then on.
  if (!room.puzzle || room.puzzle->isOpened == 1) return {};
  return room.puzzle->elemParams.at(0);
}

void onHit(Play& play, Monster& monster) {
  if (const auto target = targetOf(play.room()))
    play.report.events.killOrder(monster.grid == target ? TargetHit : WrongHit, monster.grid);
}

// Counts on the dead monster having left room.monsters: the test for the last kill and the choice
// of the next mark both read the list without it.
void onGone(Play& play, Monster& monster) {
  Room& room = play.room();
  const auto target = targetOf(room);
  if (!target) return;
  if (monster.grid != target) {
    room.puzzle.reset();
    room.removeObjects({kOrderedKillChestGrid});
    return play.report.events.killOrder(WrongKilled, *target);
  }
  --room.puzzle->nCount;
  if (room.monsters.empty()) {
    room.puzzle->isOpened = 1;
    return play.report.events.killOrder(AllKilled, monster.grid);
  }
  room.puzzle->elemParams = {room.monsters.front()->grid};
  play.report.events.killOrder(TargetKilled, monster.grid, room.monsters.front()->grid);
}

// While a mark stands, a tap on the chest yields Nothing; otherwise the caller gets nullopt.
std::optional<PickGood> onTap(Play& play, int grid) {
  return grid == kOrderedKillChestGrid && targetOf(play.room()) ? std::optional(PickGood::Nothing)
                                                                : std::nullopt;
}

const RoomRegistration orderedKill({.kinds = {RoomDetailType::Room_OrderedKill},
                                    .build = build,
                                    .onTap = onTap,
                                    .onHit = onHit,
                                    .onGone = onGone,
                                    .isLocked = whileMonstersLive});

}  // namespace

}  // namespace practice::run
