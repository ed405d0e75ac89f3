/*
 * Queues the alarms that wake monsters and plays them once the hero's dig or tap has been shown.
 * Playing one lets the crier call out, if the alarm has a cry, and then opens the walls of the
 * woken monsters.
 */
#include "app/Battle/map/Alarm.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/IntentBubble.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kWithoutCry = 2;  ///< `nType` of an alarm
constexpr double kCrySeconds = 0.5;
constexpr int kCryOrder = 12;  ///< among the children of the monster

}  // namespace

Alarm::Alarm(RunParts& run) : RunPart(run, "alarm") {
  listen<MonstersAlarmed>([this](const MonstersAlarmed& push) {
    JingxingMonsters_.push_back(push);
    isRecvBaojingMsg_ = true;
    if (playsOnArrival_) AddJingxingEffect();
  });
}

void Alarm::DelayAddJingxingEffect() {
  playsOnArrival_ = true;
  if (!JingxingMonsters_.empty()) AddJingxingEffect();
}

void Alarm::AddJingxingEffect() {
  // Empties the queue before playing, so no alarm is played twice.
  for (const MonstersAlarmed& alarm : std::exchange(JingxingMonsters_, {})) {
    const bool cries = alarm.nType != kWithoutCry;
    if (cries && !alarm.jingxingMonGrids.empty()) cryOut(alarm.monGrid);
    // The wakings are not awaited, so all walls of one alarm open side by side.
    for (const int grid : alarm.jingxingMonGrids) wake(grid, cries);
  }
}

void Alarm::cryOut(int grid) {
  run_.boardEffects->playAlarm();
  Monster* crier = run_.team->getMonsterByIndex(grid);
  if (!crier) return;
  IntentBubble& bubble = crier->head().bubble();
  // The bubble makes way for the effect and comes back when it ends.
  bubble.setVisible(false);
  playEffect(*crier, EffectId::MonsterAlarm, {.order = kCryOrder}, [&bubble] { bubble.setVisible(true); });
}

Task Alarm::wake(int grid, bool afterCry) {
  if (afterCry) co_await seconds(kCrySeconds);
  TerrainSoil* wall = run_.terrain->top<TerrainSoil>(grid);
  if (!wall) {
    // With no wall on top there is nothing to open, so the monster goes straight into the room.
    run_.room->insertOneMonster(grid);
    co_return;
  }
  if (afterCry)
    co_await wall->BiaojiAMonster();
  else
    wall->monsterDug();
  isRecvBaojingMsg_ = false;
}

}  // namespace app
