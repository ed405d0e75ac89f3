#include "practice/run/rules/Dig.h"

#include "practice/Events.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/Objects.h"
#include "practice/run/rules/Round.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

constexpr int kDropChance = 20;
constexpr int kDrops[] = {11, 11, 11, 12, 12, 13, 14, 19, 20, 29};
constexpr int kAlarmChance = 10;
constexpr int kAlarmTraining = 202;
constexpr int kWallBlast = 10;  // percent of the hero's hit points

void maybeDrop(Play& play, int grid) {
  Room& room = play.room();
  if (!room.isBare(grid) || play.run.mode == RunMode::Training || !play.dice.chance(kDropChance)) return;
  room.at(grid).element = play.dice.pick(kDrops);
  play.report.board.digDrop(grid);
}

/// A monster that is awake may call one out of the walls; one that is dug up brings its neighbours of a kind.
void maybeAlarm(Play& play, int dug, const Monster* crier) {
  Room& room = play.room();
  const Monster* found = room.monsterAt(dug);
  Grids hidden, kin;
  for (const auto& monster : room.monsters) {
    if (monster->isVisible() || !Wall::isOrdinary(room.at(monster->grid).wall)) continue;
    hidden.push_back(monster->grid);
    if (found && found->id() == monster->id() && touches(dug, monster->grid)) kin.push_back(monster->grid);
  }
  const bool cries = kin.empty() && crier && !hidden.empty() &&
                     (room.row->ID == kAlarmTraining || play.dice.chance(kAlarmChance));
  const Grids woken = cries ? play.dice.some(hidden, 1) : kin;
  if (woken.empty()) return;
  for (const int grid : woken) room.uncover(grid);
  play.report.monsters.alarm(cries ? crier->grid : kNoGrid, woken);
}

PickGood digWall(Play& play, int grid) {
  Room& room = play.room();
  const Monsters visible = room.visibleMonsters();
  for (Monster* monster : visible) monster->stirred |= touches(monster->grid, grid);
  const bool endsTurn = std::ranges::any_of(visible, [](Monster* monster) { return takesTurn(*monster); });
  const auto crier = std::ranges::find_if(visible, &Monster::isAwake);
  if (endsTurn) beginTurn(play);

  room.uncover(grid);
  play.reserve(grid);
  ++play.run.statistics.openGridNum;
  gainShield(play, 1, HpMoment::HP_Update_Dig_Grid);
  if (int& suppression = play.run.gauges().yazhiNum; suppression < kFullCount) {
    ++suppression;
    play.report.hero.gauges(HpMoment::HP_Update_Dig_Grid, grid);
  }
  triggerBloodlines(play, Trigger::Skill_Condition_Dug_A_Soil_Type, grid);
  maybeDrop(play, grid);
  maybeAlarm(play, grid, crier == visible.end() ? nullptr : *crier);
  if (const auto hook = kindOf(room).onDug) hook(play, grid);
  play.player.publish(WallDug{});
  if (endsTurn) playRound(play);
  return PickGood::Wall;
}

PickGood breakSpecialWall(Play& play, int grid) {
  int& wall = play.room().at(grid).wall;
  if (wall == WallId::Bomb || wall == WallId::BombOverWall) {
    changeHp(play, -shareOfHp(play, kWallBlast), HpMoment::HP_Direct_Update);
  } else {
    const bool isNet = wall == WallId::Net || wall == WallId::NetOverWall;
    buffHero(play, makeBuff(isNet ? BuffId::Weakness : BuffId::Poisoned), BuffMoment::Dig_Posion_Grid_Added);
  }
  wall = Wall::beneath(wall);
  if (Monster* monster = play.room().monsterAt(grid); monster && wall == WallId::None)
    monster->state = MonsterState::Shown;
  return PickGood::SpecialWall;
}

/// The wall that `hideDoorUntilCleared` lays between two holes.
bool hidesBossDoor(const Room& room, int grid) {
  return grid == kDoorGrid && isDoor(room.at(grid).element) && room.at(grid - 1).wall == WallId::Hole &&
         room.at(grid + 1).wall == WallId::Hole;
}

}  // namespace

std::optional<PickGood> tapCell(Play& play, int grid) {
  if (!isValidGrid(grid)) return {};
  Room& room = play.room();
  const RoomKind& kind = kindOf(room);
  if (const int wall = room.at(grid).wall; wall != WallId::None) {
    if (wall == WallId::Hole || kind.hasSolidWalls || hidesBossDoor(room, grid)) return {};
    return Wall::isSpecial(wall) ? breakSpecialWall(play, grid) : digWall(play, grid);
  }
  if (room.objectAt(grid) == 0) return {};
  room.light(grid);
  if (const auto met = kind.onTap ? kind.onTap(play, grid) : std::nullopt) return met;
  return useObject(play, grid);
}

}  // namespace practice::run
