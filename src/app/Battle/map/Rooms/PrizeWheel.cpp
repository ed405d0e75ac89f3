/*
 * Arms the wheel on entry and plays the spin that the server answers with. The reply goes from
 * OnCmdRoundStatus to spin, which runs the highlight once for each respin and once more for the
 * final prize, and then has RemoveXuanZhuanItem clear the other cells. Positions are counted in
 * steps, which modulo the ring's size give a grid. A refused spin, or a draw that lies outside the
 * ring, arms the lock again instead.
 */
#include "app/Battle/map/Rooms/PrizeWheel.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Run.h"
#include "app/Toast/Toast.h"

namespace app {
namespace {

constexpr int kRing[] = {6, 7, 8, 13, 18, 17, 16, 11};  ///< clockwise around the wheel
constexpr int kRingSize = std::ssize(kRing);
constexpr int kHighlightEffect = dbEID::ID_199;
constexpr int kHighlightOrder = 33;

constexpr double kStartDelay = 0.2;
constexpr int kLeastSteps = 21;
constexpr double kSlowdown = 0.01;  ///< each step takes this much longer than the one before
constexpr double kRest = 1;
constexpr double kRemovalStep = 0.2;
constexpr double kClearingTime = 2;

/// `kRingSize` for a cell outside it.
int placeOnRing(int grid) {
  return int(std::ranges::find(kRing, grid) - kRing);
}

}  // namespace

PrizeWheel::PrizeWheel(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<SpinWheelResult>([this](const SpinWheelResult& reply) { OnCmdRoundStatus(reply); });
}

bool PrizeWheel::isOnRing(int grid) {
  return placeOnRing(grid) < kRingSize;
}

void PrizeWheel::enter() {
  invite(puzzleState().isOpened == 0);
  if (puzzleState().nCount > 0) run_.signals->AddTishiTxtNum(puzzleState().nCount);
}

// The centre and the door can be used at any time; other cells, the prizes among them, wait until
// the puzzle's isOpened is 1. Without a puzzle nothing is refused.
bool PrizeWheel::IsTouchedElement(int grid) {
  const ElementState* puzzle = GetElementsByGridNO(kPuzzleKey);
  return grid == kCentreGrid || grid == kDoorGrid || !puzzle || puzzle->isOpened == 1;
}

Task PrizeWheel::OnCmdRoundStatus(SpinWheelResult reply) {
  Subscription asked = run_.input->answered(Awaited::Spin);
  if (reply.result == SpinOutcome::LacksGold) run_.floaters->tip(TipKey::LacksFunds);
  if (reply.result != SpinOutcome::Spins) co_return ResetLockStatus();
  const Subscription sweep = run_.sweep->expect();
  co_await seconds(kStartDelay);
  // The spin is started before the wait for the answer ends and is awaited after it, so that no
  // gap lies between them. The sweep subscription lasts until spin returns.
  const Task spinning = spin(reply);
  asked.end();
  co_await spinning;
}

Task PrizeWheel::spin(SpinWheelResult draw) {
  int firstStep = 0;
  for (int again = draw.again; again > 0; --again) {
    co_await MoveXuanZhuanEffect(firstStep, draw.againIndex);
    if (!isOnRing(draw.againIndex)) co_return ResetLockStatus();
    co_await run_.awards->addDecLunpanAward(AwardType::Respin);
    // The next run begins one place past the respin cell: after 13, which is place 3, it begins
    // with step 4 on grid 18.
    firstStep = placeOnRing(draw.againIndex) + 1;
  }
  co_await MoveXuanZhuanEffect(firstStep, draw.index);
  if (!isOnRing(draw.index)) co_return ResetLockStatus();
  RemoveXuanZhuanItem(draw.index);
}

Task PrizeWheel::MoveXuanZhuanEffect(int firstStep, int endGrid) {
  const int earliestStop = firstStep + kLeastSteps;
  AddXuanZhuanEffect(kRing[firstStep % kRingSize]);
  // The highlight may stop after 21 steps at the earliest, and the eight steps from there visit
  // each cell once. From step 0 to grid 18, step 21 is on 17 and step 28, the last of the loop, is
  // on 18.
  for (int step = firstStep; step < earliestStop + kRingSize; ++step) {
    if (!highlight_) co_return;
    const int grid = kRing[step % kRingSize];
    if (step >= earliestStop && grid == endGrid) {
      AddXuanZhuanEffect(grid);
      co_await seconds(kRest);
      co_return;
    }
    highlight_->setPosition(getPositionByGrid(grid));
    co_await seconds(step * kSlowdown);
  }
  RemoveXuanZhuanEffect();
}

void PrizeWheel::AddXuanZhuanEffect(int grid) {
  RemoveXuanZhuanEffect();
  highlight_ = addEffect(*run_.board, kHighlightEffect,
                         {.clip = "daiji", .at = getPositionByGrid(grid), .order = kHighlightOrder})
                   .setName("wheelHighlight");
}

Task PrizeWheel::RemoveXuanZhuanItem(int keptGrid) {
  run_.signals->ClearTipEffect();  // it points to the wheel
  std::vector<int> grids(std::begin(kRing), std::end(kRing));
  if (const auto wheels = gridsHolding({ElementId::Wheel}); !wheels.empty()) grids.push_back(wheels.back());
  const auto objects = run_.terrain->objectsOn(grids);  // the sweep may lay its reward over one
  for (size_t index = 0; index < grids.size(); ++index) {
    co_await seconds(kRemovalStep);
    if (grids[index] != keptGrid) clearCell(grids[index], objects[index].get());
  }
  // Eight ring cells and the wheel take 9 * 0.2 = 1.8 s, the kept cell's step included, which
  // leaves 0.2 s of the clearing time.
  co_await seconds(kClearingTime - kRemovalStep * double(grids.size()));
  OpenElementsByGridNO(kPuzzleKey, 1);
  RemoveXuanZhuanEffect();
}

void PrizeWheel::clearCell(int grid, TerrainElement* object) {
  run_.boardEffects->removeItemEffect(grid);
  run_.terrain->removeWall(grid);
  if (object) object->leave();
}

}  // namespace app
