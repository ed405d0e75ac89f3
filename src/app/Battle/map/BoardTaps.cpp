/*
 * Decides whether a finished touch was a tap and routes it by the input state, then by what is on
 * the cell: a lock, the hero, a barred door, a wall, a monster, a room rule and last a plain
 * object. A tap that needs the server goes through ask, which records the cell in asked_ and may
 * hold the input. The DigResult listener later takes the matching record out, and the hold goes
 * with it.
 */
#include "app/Battle/map/BoardTaps.h"

#include <algorithm>

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/TargetMarks.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/map/Alarm.h"
#include "app/Battle/map/Digs.h"
#include "app/Battle/map/PickUps.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Events/MonsterSummary.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "platform/scene/Touch.h"

namespace app {
namespace {

constexpr double kLongestTap = 0.3;
constexpr double kLongestOutcome = 0.5;  ///< from the answer to a tap

}  // namespace

BoardTaps::BoardTaps(RunParts& run) : RunPart(run, "taps") {
  listen<DigResult>([this](const DigResult& reply) {
    // The first match wins, so two taps on one cell are settled in the order in which they were
    // sent, and a refusal without a cell settles the oldest tap.
    const auto tap =
        std::ranges::find_if(asked_, [&](const Asked& each) { return answersTap(reply, each.grid); });
    if (tap == asked_.end()) return;
    // Moved out before the erase, so the old hold lasts to the end of this handler, past the call
    // of awaitOutcome, which takes a hold of its own.
    const Asked answered = std::move(*tap);
    asked_.erase(tap);
    if (answered.stay && reply.result == 0 && reply.pickGood == PickGood::Nothing) awaitOutcome();
    // The recorded grid is used because a refusal may carry kNoGrid instead of the cell.
    if (auto* exit = run_.terrain->top<TerrainExitRecord>(answered.grid); exit && reply.result != 0)
      exit->refuse();
  });
  onTouch({.began =
               [this](const Touch&) {
                 // Stopped first, so a touch that begins under a dialog or in the Wait state
                 // leaves no timer running and touchEnded drops it.
                 holdTimer_.stop();
                 // What is waited for may end by covering the board, under a finger that is still down.
                 if (!run_.dialogs->isBoardCovered() && !run_.input->is(Input::Wait))
                   holdTimer_ = this->run(realDelay(kLongestTap));
               },
           .ended = [this](const Touch& touch) { touchEnded(touch.point); },
           .swallows = false,
           .everywhere = true});
}

void BoardTaps::touchEnded(Vec2 point) {
  // The timer runs for 0.3 s: a touch of 0.2 s still finds it active and counts as a tap, one of
  // 0.4 s does not.
  if (run_.dialogs->isBoardCovered() || !holdTimer_.active()) return;
  holdTimer_.stop();
  const auto grid = getGridByTouchPoint(point);
  if (!grid) return;
  if (!run_.fog->isOpenedCloud(*grid)) return knockInVain(*grid, RunTip::UnderFog);
  autoOperate(*grid);
}

void BoardTaps::autoOperate(int grid) {
  switch (run_.input->heroCurSate()) {
    case Input::Idle:
      return tapCell(grid);
    case Input::SkSeTag:
    case Input::SkSeTagToGrid: {
      // The same converted cell serves as the target and for the test of its mark, so the two
      // agree.
      const int target = run_.covertCellPosBoss(grid);
      return run_.targeting->Operate_skSeTag(target, run_.targetMarks->isSelectCell(target));
    }
    case Input::Battle:
      return run_.floaters->tip(RunTip::InBattle);
    case Input::MonsterStep:
      return run_.floaters->tip(RunTip::MonstersAct);
    case Input::Wait:
      return;
  }
}

void BoardTaps::tapCell(int grid) {
  Terrain& terrain = *run_.terrain;
  const TerrainTile* top = terrain.top(grid);
  if (!top) return;
  // The lock is tested before the other cases, so a locked top tile is refused even on the hero's
  // grid.
  if (top->getLockState()) return knockInVain(grid, RunTip::Guarded);
  if (grid == kHeroGrid) {
    if (!run_.ui->CurHero().isTrainHero()) run_.dialogs->onBagBtn();
    return;
  }
  if (const auto* door = terrain.top<TerrainExitRecord>(grid); door && door->getLockDoor()) {
    terrain.ClickOpenClouds(grid);
    return run_.floaters->tip(RunTip::DoorBarred);
  }
  // A wall ends the tap whether or not it can be dug, so the steps after this one never see a cell
  // with a wall on top.
  if (terrain.top<TerrainSoil>(grid)) {
    if (run_.rules->kind().wallsCanBeDug) run_.digs->tapWall(grid);
    return;
  }
  // The monster is looked up at the converted cell, while the room rule gets the tapped one and is
  // asked only if no monster took the tap.
  if (tapMonster(run_.covertCellPosBoss(grid)) || run_.rules->takesTap(grid)) return;
  if (auto* object = terrain.top<TerrainElement>(grid)) tapObject(*object);
}

bool BoardTaps::tapMonster(int grid) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  // A monster that is not shown leaves the tap to the room rule and the object.
  if (!monster || !monster->IsShow()) return false;
  if (monster->IsBaoXiang()) {
    run_.input->await(Awaited::Action);
    client.sendMsg(HeroAction{grid, kTouchChest});
  }
  monster->head().setNewTishi();
  run_.dialogs->clickOnMonster(monster->summary());
  return true;
}

void BoardTaps::tapObject(TerrainElement& object) {
  const int grid = object.grid();
  // Such a room locks its doors only after a delay. While monsters are on the board, this refuses
  // the exit during that gap too.
  const bool aboutToBeBarred = run_.rules->kind().barring == Barring::Late && !run_.team->IsEmpty();
  if (object.kind() == MazeElementType::EXIT && aboutToBeBarred)
    return run_.floaters->tip(RunTip::DoorBarred);
  if (!run_.rules->IsTouchedElement(grid)) return;

  const PickUp pickUp = IsTouchedElementSendMsg(object.conf(), run_.ui->CurHero());
  if (!pickUp.refusal.empty()) return run_.floaters->tip(pickUp.refusal);
  if (pickUp.showsName) run_.floaters->ShowElementName(object.conf().name, getUIPosByGrid(grid));
  if (pickUp.asksServer) ask(grid);

  // These steps do not wait for the reply to the request above.
  run_.terrain->ClickOpenClouds(grid);
  object.custom();
  run_.alarm->DelayAddJingxingEffect();
}

// Digs::tapWall comes through here too, so the reply to a dig is matched both in asked_ and in the
// records of Digs.
void BoardTaps::ask(int grid) {
  client.sendMsg(DigCell{grid});
  const bool isExit = run_.terrain->top<TerrainExitRecord>(grid) != nullptr;
  asked_.push_back({grid, isExit ? Subscription() : run_.input->holdForReply(Input::Idle)});
}

Task BoardTaps::awaitOutcome() {
  // The hold is a local of the coroutine, so it ends with the 0.5 s delay.
  const Subscription stay = run_.input->hold(Input::Idle);
  co_await perform(*this, realDelay(kLongestOutcome));
}

void BoardTaps::knockInVain(int grid, std::string_view tip) {
  run_.boardEffects->removeSoilEffect(grid);
  run_.floaters->tip(tip);
}

bool answersTap(const DigResult& reply, int grid) {
  // For grid 12, a reply that names 12 matches whatever its result, one that names kNoGrid matches
  // only if its result is not 0, and one that names 13 does not match.
  return reply.fixGrid == grid || (reply.result != 0 && reply.fixGrid == kNoGrid);
}

}  // namespace app
