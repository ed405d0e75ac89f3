/*
 * Runs the digs of walls and keeps a record of each tap in digs_ until the server has settled it.
 * tapWall reserves the wall, adds the record, starts the dig of an ordinary wall and asks the
 * server. The reply reaches answered, and the end of the turn reaches endTurn, in either order.
 * Drops that arrive during a knock wait in drops_ until the wall is gone.
 */
#include "app/Battle/map/Digs.h"

#include <algorithm>

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/map/Alarm.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/Doors.h"
#include "app/Battle/map/MonsterPhase.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Constants/PickGood.h"
#include "app/Media/SoundHelper.h"

namespace app {

namespace {

constexpr double kLongestTurnEnd = 0.5;  ///< from the answer to a dig

}  // namespace

Digs::Digs(RunParts& run) : RunPart(run, "digs") {
  listen<DigDrop>([this](const DigDrop& drop) { onCmdDugSoilDrop(drop); });
  listen<DigResult>([this](const DigResult& reply) { answered(reply); });
}

void Digs::tapWall(int grid) {
  // The server would take it for a tap on what lies under the wall.
  if (run_.sweep->reservesAllWalls()) return;
  auto* wall = run_.terrain->top<TerrainSoil>(grid);
  if (!wall || !wall->ifOpen() || wall->isHole()) return;
  // The reservation lives as long as its owner: the record for a special wall, the dig task for an
  // ordinary one.
  Subscription reserved = wall->clickDugSoil();
  if (!reserved) return;
  if (wall->isSpecial()) {
    digs_.push_back({grid, true, std::move(reserved)});
  } else {
    const bool startsPhase = run_.team->IsWaitMonsterStep(grid);
    digs_.push_back(
        {grid, false, startsPhase ? run_.input->holdForReply(Input::MonsterStep) : Subscription()});
    dugSoilPross(grid, std::move(reserved));
  }
  run_.taps->ask(grid);
}

/// Only a wall that has been dug ends the turn: the server may have taken it before.
void Digs::answered(const DigResult& reply) {
  const auto dig = std::ranges::find_if(
      digs_, [&](const Dig& each) { return !each.isAnswered && answersTap(reply, each.grid); });
  if (dig == digs_.end()) return;
  dig->isAnswered = true;
  // None of these cases ends a turn, so the record goes at once, along with what it holds.
  if (reply.result != 0 || dig->isSpecial || reply.pickGood < PickGood::Wall) {
    digs_.erase(dig);
    return;
  }
  // The end of the turn may follow the reply, so the record stays for 0.5 s more. If no monster
  // phase is announced by then, it is dropped and its hold released. The grid is copied because
  // the deque may change during the delay.
  const auto forget = [this, grid = dig->grid] {
    if (!run_.monsterPhase->isAnnounced())
      std::erase_if(digs_, [grid](const Dig& each) { return each.isAnswered && each.grid == grid; });
  };
  run(sequence(realDelay(kLongestTurnEnd), call(forget)));
}

std::optional<Subscription> Digs::endTurn() {
  // Finds the oldest record whose isSpecial is false. It may still lack its reply, and answered
  // then no longer finds it.
  const auto dig = std::ranges::find(digs_, false, &Dig::isSpecial);
  if (dig == digs_.end()) return std::nullopt;
  const Subscription held = std::move(dig->held);
  digs_.erase(dig);
  // The new hold is taken while the old one still lives, so the input is not let go in between.
  return held ? run_.input->hold(Input::MonsterStep) : Subscription();
}

Task Digs::dugSoilPross(int grid, Subscription /*reserved*/) {
  soundhelper.simplePlayEffectPath(kDigSound);
  const Handle<TerrainSoil> wall = *run_.terrain->top<TerrainSoil>(grid);
  // Set before the first wait, so that a drop that arrives during the knock is kept back.
  running_.insert(grid);
  run_.alarm->dropCallback();
  co_await run_.boardEffects->knock(grid);

  run_.boardEffects->removeItemEffect(grid);
  // Only the wall that was tapped: a monster may have laid another here since.
  if (wall) wall->leave();
  run_.terrain->ClickOpenClouds(grid);
  const bool covered = run_.terrain->top<TerrainSoil>(grid) != nullptr;
  const bool freedMonster = !covered && run_.room->insertOneMonster(grid);
  // The drops are taken out even if a monster came free, so they cannot turn up at a later dig of
  // this cell. Nothing suspends between here and the erase from running_, so no drop falls between
  // the two paths.
  for (const DigDrop& drop : drops_.takeAll(&DigDrop::toGrid, grid))
    if (!freedMonster) dropMoveBySoil(drop);
  run_.alarm->DelayAddJingxingEffect();
  running_.erase(grid);

  revealDoor(grid);
  run_.rules->dug(grid);
}

Task Digs::revealDoor(int grid) {
  auto* door = run_.terrain->top<TerrainExitRecord>(grid);
  if (!door) co_return;
  co_await door->PlayChuxianEffect();
  run_.doors->AddRoomDoors();
}

void Digs::onCmdDugSoilDrop(const DigDrop& drop) {
  if (running_.contains(drop.toGrid))
    drops_.add(drop);
  else
    dropMoveBySoil(drop);
}

Task Digs::dropMoveBySoil(DigDrop drop) {
  TerrainCell* cell = run_.terrain->cell(drop.toGrid);
  if (!cell || drop.elementId == 0) co_return;
  if (const auto row = config.find<MazeElementRow>(drop.elementId);
      row && row->types.nth(1) == MazeElementType::COIN_PILE)
    co_await run_.boardEffects->dropEffect(drop.toGrid, row->dropE.id, row->dropE.name);
  cell->insertElement(drop.elementId);
}

}  // namespace app
