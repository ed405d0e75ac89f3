/*
 * Builds the rooms in which the hero fights. Each builder lays a floor or walls, carves the cells
 * that must be open, places the visible monsters, and in walled rooms then hides more and
 * furnishes what is left. Early gates get fewer monsters and bare furnishing. All choices draw
 * from the run's dice in turn, so changing the order of the draws changes the rooms that a seed
 * gives.
 */
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Route.h"

// Rooms of monsters and walls.
namespace practice::run {

namespace {

// An element listed twice is twice as likely: 19 and 501 each come up in 2 of 25 draws.
constexpr int kPickUps[] = {12, 13, 15, 19, 19, 20,  29,  30,  57,  58,  60,  61, 63,
                            64, 70, 71, 72, 73, 105, 108, 501, 501, 502, 503, 850};
constexpr int kTraps[] = {8006, 8006, 8007, 8008, 8009, 8017, 8018};
constexpr int kSpecialWalls[] = {WallId::NetOverWall, WallId::Bomb, WallId::BombOverWall,
                                 WallId::PoisonOverWall};
constexpr int kMimic = 7;
constexpr int kLastEasyGate = 3;

bool isEasy(const Run& run) {
  return run.mode == RunMode::Gate && run.mapID <= kLastEasyGate;
}

void furnish(Play& play) {
  Room& room = play.room();
  Dice& dice = play.dice;
  for (const int grid : hidingPlaces(play, dice.roll(2, 4))) room.at(grid).element = dice.pick(kPickUps);
  // Easy gates get the pick-ups only, without traps, special walls or holes.
  if (isEasy(play.run)) return;
  for (const int grid : hidingPlaces(play, dice.roll(0, 2))) room.at(grid).element = dice.pick(kTraps);
  for (const int grid : hidingPlaces(play, dice.roll(0, 2))) room.at(grid).wall = dice.pick(kSpecialWalls);
  // One hole at the side cuts nothing off.
  for (const int grid : dice.some(vacantCells(play, {10, 14, 15, 19}), dice.roll(0, 1)))
    room.at(grid).wall = WallId::Hole;
}

void buildPlain(Play& play) {
  layWalledRoom(play);
  if (!isEasy(play.run) && play.dice.chance(50)) {
    carve(play, {22, 17});
    // Over all harder plain rooms this makes a mimic in one of eight (50% of 25%) and a sleeping
    // sentry in three of eight.
    const bool lurks = play.dice.chance(25);
    Monster& sentry = placeMonster(play, lurks ? kMimic : commonMonster(play), 17);
    // A sleeper guards nothing, so the hero can dig at the walls around cell 17. The mimic keeps
    // the intent it was placed with.
    if (!lurks) sentry.intent = SkillId::Sleep;
  }
  hideMonsters(play, isEasy(play.run) ? 2 : play.dice.roll(2, 3));
  furnish(play);
}

void buildGuarded(Play& play) {
  // A question builds its own room, so nothing may be laid before this test.
  if (poseQuestion(play)) return;
  layWalledRoom(play);
  // Both side cells are opened although only one gets the monster, so the shape does not depend on
  // the draw.
  carve(play, {22, 17, 16, 18});
  placeMonster(play, commonMonster(play), play.dice.pick({16, 18}));
  hideMonsters(play, isEasy(play.run) ? 1 : 2);
  furnish(play);
}

void buildBossRoom(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  const int wall = styleOf(play.run, play.sheets);
  // The outer columns of the three middle rows; the rest of the floor stays open.
  for (const int grid : {5, 9, 10, 14, 15, 19}) room.at(grid).wall = wall;
  hideDoorUntilCleared(play);
  placeMonster(play, room.row->elementBOSS, kCentreGrid);
  placeMonster(play, play.dice.pick(kSimpleMonsters), play.dice.pick({20, 24}));
}

void buildLair(Play& play) {
  // A row that names a boss gets the boss room; otherwise an elite monster waits in the centre, at
  // the end of a straight path through 22 and 17.
  if (play.room().row->elementBOSS != 0) return buildBossRoom(play);
  layWalledRoom(play);
  carve(play, {22, 17, kCentreGrid});
  placeMonster(play, eliteMonster(play), kCentreGrid);
  hideMonsters(play, 1);
  furnish(play);
}

void buildGallery(Play& play) {
  layOpenFloor(play);
  // Walls fill rows 1 and 3 except for 17 and 7, so the way up from the bottom row runs through
  // the middle row, where the two monsters stand.
  for (const int grid : {5, 6, 8, 9, 15, 16, 18, 19})
    play.room().at(grid).wall = styleOf(play.run, play.sheets);
  for (const int grid : play.dice.some(rowAt(kCentreGrid), 2)) placeMonster(play, commonMonster(play), grid);
  // Two of the four bottom cells beside 22. Unlike `furnish`, this sets traps in easy gates as
  // well.
  for (const int grid : play.dice.some(Grids{20, 21, 23, 24}, 2))
    play.room().at(grid).element = play.dice.pick(kTraps);
}

const RoomRegistration plain({.kinds = {RoomDetailType::Room_Plain}, .build = buildPlain});
const RoomRegistration lair({.kinds = {RoomDetailType::Room_Elite}, .build = buildLair});
const RoomRegistration guarded({.kinds = {RoomDetailType::Room_Barred, RoomDetailType::Room_Question,
                                          RoomDetailType::Room_Cage},
                                .build = buildGuarded,
                                .isLocked = whileMonstersLive});
const RoomRegistration gallery({.kinds = {RoomDetailType::Room_Gallery},
                                .build = buildGallery,
                                .hasSolidWalls = true});

}  // namespace

}  // namespace practice::run
