/*
 * Fires a trap in stages: a table picks the aiming function for the object on the cell, that
 * function fills a shot with the traps used and the cells hit, and the shot is then carried out.
 * An aimer that finds no target leaves the hit list empty, and the trap stays in place. Spent
 * traps leave the room before the hit cells are devastated.
 */
#include "practice/run/rules/Traps.h"

#include "practice/run/rules/Deaths.h"

namespace practice::run {

namespace {

constexpr int kPowderKeg = 8006;
constexpr int kFires = 4;

/// Kegs that lie open next to one that explodes go off, too.
void explode(Play& play, TrapShot& shot, int) {
  // The list grows while it is walked, hence the index: push_back can reallocate and would
  // invalidate iterators. If the keg on 12 touches one on 13, 13 is appended and its own block is
  // scanned in turn.
  for (size_t next = 0; next < shot.traps.size(); ++next)
    for (const int grid : blockAt(shot.traps[next])) {
      // Ends the chain: two neighbouring kegs would otherwise add each other for ever.
      if (holds(shot.traps, grid)) continue;
      if (play.room().objectAt(grid) == kPowderKeg) {
        shot.traps.push_back(grid);
      } else if (!holds(shot.hit, grid)) {
        shot.hit.push_back(grid);
      }
      play.room().light(grid);
    }
}

template <Grids (*line)(int)>
void shoot(Play& play, TrapShot& shot, int) {
  shot.hit = line(shot.traps.front());
  // Cells with an object are spared, which also takes the firing trap out of its own line.
  std::erase_if(shot.hit, [&](int grid) { return grid == kHeroGrid || play.room().objectAt(grid) != 0; });
}

void rainFire(Play& play, TrapShot& shot, int) {
  const Room& room = play.room();
  shot.hit = play.dice.some(
      gridsWhere([&](int grid) { return grid != kHeroGrid && room.objectAt(grid) == 0; }), kFires);
  for (const int grid : shot.hit) play.room().light(grid);
}

void strikeNearest(Play& play, TrapShot& shot, int) {
  const auto& monsters = play.room().monsters;
  if (monsters.empty()) {
    shot.hit = play.freeCells(1);
    return;
  }
  const auto distance = [&](const auto& monster) { return stepsBetween(monster->grid, shot.traps.front()); };
  // At equal distance the monster that stands earlier in the room's list is struck.
  shot.hit = {std::ranges::min(monsters, {}, distance)->grid};
}

void cut(Play& play, TrapShot& shot, int target) {
  // Any other target leaves the shot empty, so the blade is not spent.
  if (const Monster* monster = play.room().monsterAt(target); monster && monster->isVisible())
    shot.hit = {target};
}

struct Trap {
  int element;
  void (*aim)(Play&, TrapShot&, int target);
};

constexpr Trap kTraps[] = {
    {kPowderKeg, explode}, {8007, shoot<rowAt>},  {8017, shoot<columnAt>},
    {8008, rainFire},      {8018, strikeNearest}, {8009, cut},
};

}  // namespace

TrapShot fireTrap(Play& play, int grid, int target) {
  const auto* trap = std::ranges::find(kTraps, play.room().objectAt(grid), &Trap::element);
  if (trap == std::end(kTraps)) return {};
  TrapShot shot{.element = trap->element, .traps = {grid}};
  trap->aim(play, shot, target);
  if (shot.hit.empty()) return {};
  play.room().removeObjects(shot.traps);
  for (const int spent : shot.traps) play.reserve(spent);
  devastate(play, shot.hit);
  return shot;
}

void devastate(Play& play, const Grids& grids) {
  Room& room = play.room();
  for (const int grid : grids) {
    play.reserve(grid);
    if (Wall::canFall(room.at(grid).wall)) room.uncover(grid);
    if (Monster* monster = room.monsterAt(grid)) {
      // Only marks the monster as dead; the burial waits until all the cells are done.
      monster->hp = 0;
      play.report.monsters.hp(*monster, HpMoment::HP_Update_Action_Trap);
    }
  }
  buryFallen(play);
}

}  // namespace practice::run
