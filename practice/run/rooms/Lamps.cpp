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

constexpr int kPlain = 6;
constexpr int kGuarded = 17;
constexpr int kLock = 600;
constexpr int kLamp = 601;
constexpr int kLengths[] = {3, 4};  ///< of the sequence, by stage
constexpr int kGuards = 2;

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  room.at(kCentreGrid).element = kLock;
  for (const int grid : kRing) room.at(grid).element = kLamp;
  room.puzzle.emplace();
}

void showSequence(Play& play, int stage) {
  play.room().stage = stage;
  play.room().sequence = play.dice.some(Grids(kRing.begin(), kRing.end()), kLengths[stage]);
  play.report.events.lampSequence();
}

/// The first go is free.
int priceOf(Play& play) {
  const int goes = play.room().puzzle->nCount;
  const auto row = play.sheets.find<DengmiRow>(play.sheets.find<MazeElementRow>(kLock)->linkIds.nth(1));
  return goes == 0 || !row || play.room().kind() == kGuarded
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
  room.sequence.clear();
  if (room.kind() != kGuarded) return;
  room.puzzle->isOpened = 1;
  summon(play, play.dice.pick(kSimpleMonsters), play.freeCells(kGuards));
}

void onEmpty(Play& play) {
  if (play.room().puzzle->nCount > 0) finish(play);
}

bool isLocked(const Room& room) {
  return room.puzzle->nCount < 1 || whileMonstersLive(room);
}

const RoomRegistration plain({.kinds = {kPlain}, .build = build});
const RoomRegistration guarded(
    {.kinds = {kGuarded}, .build = build, .onEmpty = onEmpty, .isLocked = isLocked});

bool hasRiddle(const Room& room) {
  return (room.kind() == kPlain || room.kind() == kGuarded) && room.puzzle && room.puzzle->isOpened == 0;
}

}  // namespace

bool startLamps(Play& play) {
  if (!hasRiddle(play.room()) || !pay(play.player, {gold(priceOf(play))})) return false;
  ++play.room().puzzle->nCount;
  showSequence(play, 0);
  return true;
}

Press pressLamp(Play& play, int grid) {
  Room& room = play.room();
  if (!hasRiddle(room) || room.sequence.empty()) return Press::NoRiddle;
  if (grid != room.sequence.front()) {
    fail(play);
    return grid == kNoGrid ? Press::TimeUp : Press::Wrong;
  }
  room.sequence.erase(room.sequence.begin());
  if (!room.sequence.empty()) return Press::Right;
  if (room.stage + 1 < int(std::size(kLengths))) {
    showSequence(play, room.stage + 1);
    return Press::NextStage;
  }
  finish(play);
  return Press::Solved;
}

/// In the plain room the server never learns that the time is up, so such a go comes back, too.
void returnLampGo(Play& play) {
  Room& room = play.room();
  if (!hasRiddle(room) || room.sequence.empty()) return;
  room.sequence.clear();
  --room.puzzle->nCount;
  grant(play.player, {gold(priceOf(play))});
}

}  // namespace practice::run
