/*
 * Runs a game of pairs on the ring around a central mechanism. `build` hides the monsters and sets
 * the tries; a tap on the centre opens the game, and `onTap` then remembers the first slab in
 * `elemParams` and passes the second to `match` or `miss`. Both kinds of room share this path, but
 * the guarded one also has `onGone` and a locked door.
 */
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Vitals.h"

// Pairs of monsters lie under slabs, and a matching pair dies. Without tries, a wrong pair has to be fought;
// in the room of crystals it ends the game.
namespace practice::run {

namespace {

using enum SlabOutcome;

constexpr int kTries = 3;
constexpr int kPairExp = 4;

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  room.at(kCentreGrid).element = ElementId::Mechanism;
  size_t placed = 0;
  for (const int grid : play.dice.shuffled(Grids(kRing.begin(), kRing.end()))) {
    room.at(grid).element = ElementId::Slab;
    // `placed++ / 2` gives neighbours in the shuffled order the same monster: 0 and 1 take entry
    // 0, 2 and 3 take entry 1.
    placeMonster(play, kSimpleMonsters[placed++ / 2], grid).state = MonsterState::Hidden;
  }
  room.puzzle = {.nCount = kTries};
}

void strikeOff(Play& play, Monster& monster) {
  play.room().removeObjects({monster.grid});
  countKill(play, monster);
  dismiss(play, monster);
}

void match(Play& play, Monster& first, Monster& second) {
  if (play.room().kind() == RoomDetailType::Room_DuiPengSJ) earn(play, {crystals(1)});
  play.report.events.slab(Match, first.grid, second.grid);
  gainHeroExp(play, kPairExp, second.grid, ExpMoment::ShiJian_Room);
  play.report.events.slab(Rewarded, first.grid, second.grid);
  strikeOff(play, first);
  strikeOff(play, second);
}

// Three misses count the tries from 3 to 2, 1 and 0. In the crystal room the third ends the game;
// in the guarded room it is a plain mismatch, and the fourth finds 0 and shows both monsters for a
// fight.
void miss(Play& play, Monster& first, Monster& second) {
  Room& room = play.room();
  int& tries = room.puzzle->nCount;
  if (tries == 0) {
    first.state = second.state = MonsterState::Shown;
    room.removeObjects({first.grid, second.grid});
    return play.report.events.slab(LastMismatch, first.grid, second.grid);
  }
  // The decrement stands first in the condition so that it happens in both kinds of room.
  const bool isOver = --tries == 0 && room.kind() == RoomDetailType::Room_DuiPengSJ;
  if (isOver) room.removeObjects(blockAt(kCentreGrid));
  play.report.events.slab(isOver ? GameOver : Mismatch, first.grid, second.grid);
}

std::optional<PickGood> onTap(Play& play, int grid) {
  Room& room = play.room();
  ElementState& game = *room.puzzle;
  if (grid == kCentreGrid) game.isOpened = 1;
  if (room.objectAt(grid) != ElementId::Slab) return {};
  Monster* turned = room.monsterAt(grid);
  // A slab that is already turned is ignored, since compared with itself it would count as a pair.
  // Visible monsters block the game until they are gone.
  if (!turned || game.isOpened == 0 || !room.visibleMonsters().empty() || holds(game.elemParams, grid))
    return PickGood::Nothing;
  if (Monster* first = game.elemParams.empty() ? nullptr : room.monsterAt(game.elemParams.front())) {
    game.elemParams.clear();
    (first->id() == turned->id() ? match : miss)(play, *first, *turned);
  } else {
    game.elemParams = {grid};
    play.report.events.slab(FirstOfPair, grid, grid);
  }
  return PickGood::Nothing;
}

// After a mismatch has shown monsters A and B, the end of A also takes the A still under its slab.
// Hidden monsters are turned away at the first line, so the twin's own departure starts no further
// search.
void onGone(Play& play, Monster& fighter) {
  if (!fighter.isVisible()) return;
  const auto& monsters = play.room().monsters;
  const auto twin = std::ranges::find_if(
      monsters, [&](const auto& other) { return other->id() == fighter.id() && !other->isVisible(); });
  if (twin == monsters.end()) return;
  play.report.events.slab(TwinDies, fighter.grid, (*twin)->grid);
  strikeOff(play, **twin);
}

void onEmpty(Play& play) {
  if (play.room().cleared) return;
  play.room().removeObjects({kCentreGrid});
  clearRoom(play);
  play.report.events.slab(AllGone, kNoGrid, kCentreGrid);
}

const RoomRegistration monsterSlabs({.kinds = {RoomDetailType::Room_GuardedSlabs},
                                     .build = build,
                                     .onTap = onTap,
                                     .onGone = onGone,
                                     .onEmpty = onEmpty,
                                     .isLocked = whileMonstersLive});
const RoomRegistration crystalSlabs(
    {.kinds = {RoomDetailType::Room_DuiPengSJ}, .build = build, .onTap = onTap, .onEmpty = onEmpty});

}  // namespace

}  // namespace practice::run
