/*
 * Plays the pairs game from the server's word: the player's choice is judged there, and
 * OnCmdNotityDugShiBan picks the scene for each outcome. Slabs stay locked until opened runs, and
 * are locked again while monsters of a failed pair fight. Slab and monster share a grid, and
 * setTurned shows one or the other. Most scenes are coroutines that the dispatcher does not await,
 * so pushes that follow each other can overlap, and a scene looks at the board again after a wait.
 */
#include "app/Battle/map/Rooms/SlabRoom.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainShiBan.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSurface.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

// Counted from the server's word.
constexpr double kSlabLeaves = 0.5;
constexpr double kMatchOver = 1.3;
constexpr double kFightOver = 1.2;
constexpr double kSwitchLeaves = 1;
constexpr double kSweepBegins = 1.5;

constexpr double kSweepStep = 0.1;

}  // namespace

SlabRoom::SlabRoom(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<SlabTurned>([this](const SlabTurned& push) { OnCmdNotityDugShiBan(push); });
}

void SlabRoom::enter() {
  // A game that has not been started shows neither tries nor a turned slab, only its locked slabs
  // and the switch to press.
  if (puzzleState().isOpened == 0) return closeGame();
  showTries();
  showFirstOfPair();
  run_.signals->AddTipEffect(puzzleState().nCount == 0 ? RoomHint::Leave : RoomHint::ReadNotice);
}

void SlabRoom::opened() {
  LockSpShiBan(false);
  showTries();
}

void SlabRoom::closeGame() {
  LockSpShiBan(true);
  ResetLockStatus();
}

void SlabRoom::LockSpShiBan(bool lock) {
  for (const int grid : gridsHolding({ElementId::Slab})) {
    // The grid data may still name a slab where the top object is no longer one; such a cell is
    // passed over.
    auto* slab = run_.terrain->top<TerrainShiBan>(grid);
    if (slab && lock) slab->addLockSp();
    if (slab && !lock) slab->removeLockNow();
  }
}

void SlabRoom::setTurned(int grid, bool turned) {
  auto* slab = run_.terrain->top<TerrainShiBan>(grid);
  if (!slab) return;  // the monster has come out to fight
  slab->setVisible(!turned);
  if (Monster* monster = run_.team->getMonsterByIndex(grid)) monster->setVisible(turned);
}

void SlabRoom::showFirstOfPair() {
  // Exactly one entry means a turned slab without a partner; with none, nothing was left open.
  if (const auto& turned = puzzleState().elemParams; turned.size() == 1) setTurned(turned.front(), true);
}

void SlabRoom::showTries() {
  run_.signals->AddTishiTxtNum(puzzleState().nCount);
}

void SlabRoom::OnCmdNotityDugShiBan(const SlabTurned& push) {
  using enum SlabOutcome;
  switch (push.result) {
      // clang-format off
    case FirstOfPair:  turnFirst(push.gridNO); break;
    case Mismatch:     playMismatch(push.firstGrid, push.gridNO); break;
    case LastMismatch: startFight(push.firstGrid, push.gridNO); break;
    case Match:        playMatch(push.firstGrid, push.gridNO); break;
    case TwinDies:     removeTwin(push.gridNO); break;
    case AllGone:      removeSwitch(); break;
    case Rewarded:     flyExperience(push.gridNO); break;
    case GameOver:     endGame(); break;
      // clang-format on
  }
}

void SlabRoom::turnFirst(int grid) {
  waiting_ = grid;
  turn(grid);
}

void SlabRoom::turn(int grid) {
  run_.boardEffects->removeItemEffect(grid);
  setTurned(grid, true);
}

Task SlabRoom::playMismatch(int first, int second) {
  const Subscription hold = run_.input->hold(Input::Wait);
  // Cleared before the wait, so that only a slab turned during the alarm can be found in it
  // afterwards.
  waiting_ = kNoGrid;
  AddElementsByGridNO(kPuzzleKey, -1);
  showTries();
  turn(second);
  co_await run_.boardEffects->playAlarm();
  // If slabs 7 and 12 did not match, both are covered again. If the player's next turn, 7, was
  // reported during the alarm, waiting_ is 7 by now: that slab stays open and only 12 is covered.
  for (const int grid : {second, first}) setTurned(grid, grid == waiting_);
}

void SlabRoom::startFight(int first, int second) {
  run_.boardEffects->removeItemEffect(second);
  run_.signals->RemovenTishiTxtNum();
  for (const int grid : {second, first}) {
    removeObject(grid);
    run_.room->insertOneMonster(grid, /*withoutLocks=*/true);
  }
  // The other slabs stay locked during the fight; removeTwin unlocks them once no monster is left
  // in battle.
  LockSpShiBan(true);
}

Task SlabRoom::playMatch(int first, int second) {
  const Subscription hold = run_.input->hold(Input::Wait);
  turn(second);
  co_await seconds(kSlabLeaves);
  // The slab goes first, so that the monster is seen dying in the open.
  for (const int grid : {second, first}) {
    removeObject(grid);
    kill(grid);
  }
  // The times count from the server's word, so the wait is the rest, 1.3 - 0.5 = 0.8 s, and input
  // is held until 1.3 s.
  co_await seconds(kMatchOver - kSlabLeaves);
}

Task SlabRoom::removeTwin(int grid) {
  kill(grid);
  co_await seconds(kSlabLeaves);
  run_.boardEffects->removeItemEffect(grid);
  if (run_.terrain->top<TerrainShiBan>(grid)) removeObject(grid);
  co_await seconds(kFightOver - kSlabLeaves);
  // The first of two fighting monsters to die leaves the slabs locked; the check passes only when
  // none remains.
  if (run_.team->IsEmptyBattleMonster()) LockSpShiBan(false);
}

Task SlabRoom::removeSwitch() {
  // By then the sweep may have laid its reward on the same cell.
  Handle<TerrainElement> board;
  if (auto* object = run_.terrain->top<TerrainElement>(kCentreGrid)) board = *object;
  co_await seconds(kSwitchLeaves);
  if (board) board->destroyTitle();
}

Task SlabRoom::flyExperience(int grid) {
  co_await seconds(kMatchOver);
  run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::ShiJian_Room, grid);
}

Task SlabRoom::endGame() {
  AddElementsByGridNO(kPuzzleKey, -1);
  showTries();
  run_.signals->AddTipEffect(RoomHint::Leave);
  co_await seconds(kSweepBegins);
  run_.signals->RemovenTishiTxtNum();

  const auto isSwept = [](const MapGrid& cell) {
    return cell.coverLay != 0 || (cell.goodsLay != 0 && !isDoor(cell.goodsLay));
  };
  // The grids are collected once, before the first step, while the board can change during each
  // 0.1 s wait. That is why the loop looks at the top of every cell again before it removes a
  // tile.
  for (const int grid : gridsWhere(isSwept)) {
    co_await seconds(kSweepStep);
    run_.boardEffects->removeItemEffect(grid);
    if (run_.terrain->top<TerrainShiBan>(grid)) setTurned(grid, false);  // its monster goes with it
    // A wall that was dug meanwhile must not cost the floor or the door under it.
    const auto* object = run_.terrain->top<TerrainElement>(grid);
    if (run_.terrain->top<TerrainSurface>(grid) || (object && isDoor(object->id()))) continue;
    run_.terrain->cell(grid)->removeTopTile();
  }
}

void SlabRoom::kill(int grid) {
  if (Monster* monster = run_.team->getMonsterByIndex(grid)) monster->combat().playActionDead();
}

}  // namespace app
