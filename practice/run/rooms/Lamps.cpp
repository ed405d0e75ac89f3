/*
 * Runs a memory riddle whose state lives in the room: the sequence still to be pressed, the stage,
 * and a puzzle that counts goes in nCount and is over once isOpened is 1. startLamps takes the
 * price and shows stage 0; pressLamp eats the sequence from the front until it moves to the next
 * stage, finishes or fails. An empty sequence means that no go is running.
 */
#include "app/Common/Config/TextTables.h"
#include "practice/Goods.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Monsters.h"

// The lamps light up in an order that the player repeats. In the guarded room a mistake wakes monsters.
namespace practice::run {

namespace {

using enum RoomDetailType;

constexpr int kLengths[] = {3, 4};  ///< of the sequence, by stage
constexpr int kGuards = 2;

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  room.at(kCentreGrid).element = ElementId::LampLock;
  for (const int grid : kRing) room.at(grid).element = ElementId::Lamp;
  room.puzzle.emplace();
}

void showSequence(Play& play, int stage) {
  play.room().stage = stage;
  play.room().sequence = play.dice.some(Grids(kRing.begin(), kRing.end()), kLengths[stage]);
  play.report.events.lampSequence();
}

/// The first go is free.
int priceOf(Play& play) {
  // The goes already started set the price, so startLamps must pay before it counts the new one.
  // If the row holds 10 and 5, the second go costs 10 + 1 * 5 = 15 and the third 20.
  const int goes = play.room().puzzle->nCount;
  const auto row =
      play.sheets.find<DengmiRow>(play.sheets.find<MazeElementRow>(ElementId::LampLock)->linkIds.nth(1));
  return goes == 0 || !row || play.room().kind() == Room_GuardedLamps
             ? 0
             : row->shiqiCost.nth(1) + goes * row->shiqiCost.nth(2);
}

void finish(Play& play) {
  Room& room = play.room();
  room.puzzle->isOpened = 1;
  room.removeObjects(blockAt(kCentreGrid));
  clearRoom(play);
}

void fail(Play& play) {
  Room& room = play.room();
  // Ends the go but leaves the plain room's riddle open for another; only the guarded room closes
  // it here.
  room.sequence.clear();
  if (room.kind() != Room_GuardedLamps) return;
  room.puzzle->isOpened = 1;
  summon(play, play.dice.pick(kSimpleMonsters), play.freeCells(kGuards));
}

void onEmpty(Play& play) {
  if (play.room().puzzle->nCount > 0) finish(play);
}

// Until a go has been counted the door stays shut, even with no monster in the room.
bool isLocked(const Room& room) {
  return room.puzzle->nCount < 1 || whileMonstersLive(room);
}

const RoomRegistration plain({.kinds = {Room_DengMi}, .build = build});
const RoomRegistration guarded(
    {.kinds = {Room_GuardedLamps}, .build = build, .onEmpty = onEmpty, .isLocked = isLocked});

bool hasRiddle(const Room& room) {
  return (room.kind() == Room_DengMi || room.kind() == Room_GuardedLamps) && room.puzzle &&
         room.puzzle->isOpened == 0;
}

}  // namespace

bool startLamps(Play& play) {
  if (!hasRiddle(play.room()) || !pay(play.player, {gold(priceOf(play))})) return false;
  ++play.room().puzzle->nCount;
  showSequence(play, 0);
  return true;
}

PressOutcome pressLamp(Play& play, int grid) {
  Room& room = play.room();
  if (!hasRiddle(room) || room.sequence.empty()) return PressOutcome::NoRiddle;
  if (grid != room.sequence.front()) {
    fail(play);
    return grid == kNoGrid ? PressOutcome::MonstersCome : PressOutcome::Wrong;
  }
  room.sequence.erase(room.sequence.begin());
  if (!room.sequence.empty()) return PressOutcome::Right;
  // Two lengths make two stages: after stage 0, 1 < 2 holds and four lamps are shown; after stage
  // 1, 2 < 2 fails and the riddle is solved.
  if (room.stage + 1 < int(std::size(kLengths))) {
    showSequence(play, room.stage + 1);
    return PressOutcome::NextStage;
  }
  finish(play);
  return PressOutcome::Solved;
}

/// In the plain room the server never learns that the time is up, so such a go comes back, too.
void returnLampGo(Play& play) {
  Room& room = play.room();
  if (!hasRiddle(room) || room.sequence.empty()) return;
  room.sequence.clear();
  // Lowered first, so that priceOf yields the sum that startLamps took for this go.
  --room.puzzle->nCount;
  grant(play.player, {gold(priceOf(play))});
}

}  // namespace practice::run
