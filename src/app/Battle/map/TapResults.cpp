/*
 * Turns the server's answer to a dig into what the player sees. The constructor subscribes to
 * DigResult, and onCmdFix either handles a refusal or picks a branch by the kind of thing met,
 * handing the work to the hero's parts, the terrain and the gauges. The class keeps no state of
 * its own. Leaving through an exit takes a second step: a callback given to the passage asks the
 * server for the next room.
 */
#include "app/Battle/map/TapResults.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/PveAdventureMap.h"
#include "app/Battle/map/RoomTutorial.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Run.h"

namespace app {

namespace {

constexpr int kEnterByTappedExit = 2;
constexpr double kChestExperienceDelay = 0.4;

}  // namespace

TapResults::TapResults(RunParts& run) : RunPart(run, "tapResults") {
  listen<DigResult>([this](const DigResult& reply) { onCmdFix(reply); });
}

void TapResults::onCmdFix(const DigResult& reply) {
  constexpr auto kPicked = eHP_When_Update::HP_Update_Pick_Goods;
  const int grid = reply.fixGrid;
  // Any result but 0 is a refusal and never reaches the switch. It ends the exit's waits only when
  // it names no cell or a cell with an exit on top.
  if (reply.result != 0) {
    // A refusal need not name its cell.
    if (grid == kNoGrid || run_.terrain->top<TerrainExitRecord>(grid)) refuseExit();
    return;
  }
  switch (reply.pickGood) {
    case PickGood::Chest:
      // The cell is captured by value because the callback runs later, when the reply may be gone.
      after(kChestExperienceDelay,
            [this, grid] { run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::Pick_Box, grid); });
      break;
    case PickGood::CardReward:
      run_.signals->AddSelectSkillReward();
      break;
    case PickGood::SpentObject:
      if (auto* object = run_.terrain->top<TerrainElement>(grid)) object->destroyTitle();
      break;
    case PickGood::Healing:
      run_.heroVitals->updateCurHPByWhen(kPicked);
      break;
    case PickGood::Shield:
      run_.heroVitals->updateHudunByWhen(kPicked);
      break;
    case PickGood::Cleansing:
    case PickGood::GreatCleansing:
      run_.heroEffects->checkRemoveBuff(eBuff_How_End::DIG_GRID_END);
      break;
    case PickGood::StrengthRune:
    case PickGood::GuardRune:
      run_.heroEffects->CheckBuffByType(eBuff_How_Add::Pick_Goods_Buff_Added);
      clearObject(grid);
      break;
    case PickGood::CounterSeal:
      run_.gauges->AddGongjiXiaoguo();
      clearObject(grid);
      break;
    case PickGood::ShieldTotem:
    case PickGood::DragonScale:
      run_.heroEffects->CheckBuffByType(eBuff_How_Add::Pick_Goods_Buff_Added);
      run_.heroVitals->updateHudunByWhen(kPicked);
      clearObject(grid);
      break;
    case PickGood::SpecialWall:
      run_.heroEffects->CheckBuffByType(eBuff_How_Add::Dig_Posion_Grid_Added);
      if (auto* wall = run_.terrain->top<TerrainSoil>(grid)) wall->removeDugDuSoil();
      break;
    case PickGood::Exit:
      run_.map->setEventGrid(grid);
      run_.passage->leaveRoom(whileAlive([this] {
        // The wait is registered before the request goes out, so the answer finds it in place.
        run_.input->await(Awaited::NextRoom);
        client.sendMsg(EnterRoom{kEnterByTappedExit});
      }));
      break;
    default:
      // Kinds with a case of their own never get here, so a SpecialWall skips wallDug. Of the
      // rest, values from Wall upwards count as walls and lower ones do nothing.
      if (reply.pickGood >= PickGood::Wall) wallDug(grid);
  }
}

/// The hero stays. Whichever request the exit has sent may get no other answer.
void TapResults::refuseExit() {
  // The returned holds are ended at once, since no play follows that would need them.
  run_.input->answered(Awaited::Exit).end();
  run_.input->answered(Awaited::NextRoom).end();
}

// The monster under the wall goes in first, but the tutorial hears of it last, after the shield,
// the dug count, the passives and the team's buffs have been brought up to date.
void TapResults::wallDug(int grid) {
  constexpr auto kDig = eHP_When_Update::HP_Update_Dig_Grid;
  constexpr auto kDugAWall = Passive_Skill_Type::Skill_Condition_Dug_A_Soil_Type;
  const bool freedMonster = run_.room->insertOneMonster(grid);
  run_.heroVitals->updateHudunByWhen(kDig);
  if (run_.heroCounters->getDugSoilCount(grid, kDig)) run_.boardEffects->suppressionEffect(grid);
  run_.heroEffects->CheckSkillByType(kDugAWall);
  run_.heroEffects->CheckXueMaiByType(kDugAWall, grid);
  run_.team->checkAllMonsterBuffGridTp();
  if (freedMonster) run_.roomTutorial->monsterDugUp(grid);
}

void TapResults::clearObject(int grid) {
  if (auto* object = run_.terrain->top<TerrainElement>(grid)) object->ClearTile();
}

}  // namespace app
