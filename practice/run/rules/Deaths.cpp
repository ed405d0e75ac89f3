#include "practice/run/rules/Deaths.h"

#include "practice/Events.h"
#include "practice/run/Ids.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Passives.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum Passive_Skill_Type;

constexpr int kLevelUpHealing = 20;  // percent

void reward(Play& play, const Monster& monster) {
  const int rank = monster.row->isboss;
  countKill(play, monster);
  const bool rose =
      gainHeroExp(play, rank * rank * (2 + monster.level), monster.grid, ExpMoment::Kill_Monster);
  dropMonsterLoot(play, monster);
  // The client takes the values of a death at the first death that it shows.
  if (play.deaths++ > 0 || play.heroHpIsHeld) return;
  const int healing =
      (rose ? kLevelUpHealing : 0) + (monster.isBoss() ? bloodValue(play, Blood::AncestorsGaze) : 0);
  if (healing > 0) changeHp(play, shareOfHp(play, healing), HpMoment::HP_Update_Monster_Deaded);
  triggerBloodlines(play, Skill_Condition_Monster_Die_Type);
}

void leave(Play& play, Monster& monster) {
  play.remove(monster);
  if (const auto hook = kindOf(play.room()).onGone) hook(play, monster);
}

void finishIfEmpty(Play& play) {
  if (!play.room().monsters.empty()) return;
  const auto hook = kindOf(play.room()).onEmpty;
  (hook ? hook : clearRoom)(play);
}

/// In a boss room the others fall with the boss, unless something has taken its place.
void fallWithBoss(Play& play, const Monster& boss) {
  Room& room = play.room();
  if (!room.isBossRoom() || !boss.isBoss() || room.monsterAt(boss.grid)) return;
  while (!room.monsters.empty()) {
    Monster& minion = *room.monsters.front();
    if (!minion.isNew()) reward(play, minion);
    leave(play, minion);
  }
}

void bury(Play& play, Monster& monster) {
  reward(play, monster);
  play.room().light(monster.grid);
  triggerPassives(play, monster, Skill_Condition_Dead_Type);
  leave(play, monster);
  fallWithBoss(play, monster);
  for (Monster* other : play.room().visibleMonsters())
    if (other->hp > 0 && !other->isNew()) triggerPassives(play, *other, Skill_Condition_Monster_Die_Type);
}

}  // namespace

void buryFallen(Play& play) {
  const auto& monsters = play.room().monsters;
  const auto nextFallen = [&] { return std::ranges::find(monsters, 0, &Monster::hp); };
  if (nextFallen() == monsters.end()) return;
  for (auto fallen = nextFallen(); fallen != monsters.end(); fallen = nextFallen()) bury(play, **fallen);
  finishIfEmpty(play);
}

void dismiss(Play& play, Monster& monster) {
  ++play.deaths;
  leave(play, monster);
  fallWithBoss(play, monster);
  finishIfEmpty(play);
}

void countKill(Play& play, const Monster& monster) {
  tagAdventrueCountInfo& statistics = play.run.statistics;
  ++statistics.totalGrade;
  statistics.killMonsterInfos.push_back({uint16_t(monster.id()), uint16_t(monster.level)});
  if (placedValue(play.hero(), SkillId::GrowingBolder, play.sheets) > 0) {
    ++statistics.advCountInfo[RunCounterId::KillStreak];
    play.report.progress.counter(RunCounterId::KillStreak);
  }
  play.player.publish(MonsterKilled{monster.id()});
}

void sweepWalls(Play& play) {
  Room& room = play.room();
  room.cleared = play.sweepAnnounced = true;
  for (int grid = 0; grid < kGridCount; ++grid)
    if (Wall::canFall(room.at(grid).wall)) room.uncover(grid);
}

void clearRoom(Play& play) {
  Room& room = play.room();
  if (room.cleared) return;
  sweepWalls(play);
  // Puzzles clear the middle of the room in their own time, so the reward stays out of it.
  const Grids places = gridsWhere(
      [&](int grid) { return room.isBare(grid) && !play.isReserved(grid) && !touches(grid, kCentreGrid); });
  const int reward = places.empty() ? 0 : play.run.stop().reward;
  const int grid = reward == 0 ? kNoGrid : play.dice.pick(places);
  if (reward != 0) room.at(grid).element = reward;
  play.report.board.roomCleared(reward, grid);
}

}  // namespace practice::run
