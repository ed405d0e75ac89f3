/*
 * Runs a room of locked chests, three or ten. `enter` arms the switch, `opened` takes the locks
 * off, and the server's `BoxOpened` then decides between a trap, coins, an empty chest and
 * crystals. Only the room of three clears its remaining chests away.
 */
#include "app/Battle/map/Rooms/BoxRoom.h"

#include "app/Battle/Hero/HeroActions.h"
#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/TerrainBaoxiang.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

constexpr int kThreeChests[] = {10, 12, 14};
constexpr int kTenChests[] = {6, 7, 8, 10, 11, 12, 13, 14, 16, 18};
constexpr double kRemovalStep = 0.3;

}  // namespace

BoxRoom::BoxRoom(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<BoxOpened>([this](const BoxOpened& reply) { OnCmdOpenBoxResult(reply); });
}

void BoxRoom::enter() {
  const ElementState* puzzle = GetElementsByGridNO(kPuzzleKey);
  // A missing puzzle entry counts as finished, like one that is not 0.
  invite(puzzle && puzzle->isOpened == 0);
}

void BoxRoom::opened() {
  for (const int grid : chestGrids())
    if (auto* chest = run_.terrain->top<TerrainElement>(grid)) chest->removeLock();
}

// The reply is taken by value because it is read again after the first wait, when the listener's
// reference may be gone.
Task BoxRoom::OnCmdOpenBoxResult(BoxOpened reply) {
  const BoxContent content = reply.result;
  // The gold results leave the chest untouched here, and give no exit tip either.
  if (content == BoxContent::GoldChanged || content == BoxContent::GoldLost || content == BoxContent::GoldWon)
    co_return;
  const int grid = reply.gridNO;
  run_.signals->AddTipEffect(RoomHint::Leave);

  if (content == BoxContent::Trap) {
    // The opening is started but not yet awaited, so the wound and the alarm fall into it. The
    // other chests leave only after it has ended.
    const Task opening = playOpenHasItemBox(grid, /*trapped=*/true);
    run_.heroActions->hurtByTrap();
    run_.boardEffects->playAlarm();
    co_await opening;
    RemoveAllBoxs(grid);
  } else if (isOneOfThree() && content == BoxContent::Coins) {
    co_await playOpenHasItemBox(grid, /*trapped=*/false);
    // `kNoGrid` spares none, so the opened chest is cleared away with the other two.
    RemoveAllBoxs(kNoGrid);
    run_.flights->jinBi_fly(grid, reply.addBs);
  } else if (!isOneOfThree() && reply.addBs == 0) {
    if (auto* chest = run_.terrain->top<TerrainBaoxiang>(grid)) chest->openEmptyBaoxiang();
  } else {
    co_await playOpenHasItemBox(grid, /*trapped=*/false);
    co_await run_.awards->AddHuodeDlg(AwardType::Crystals, int(reply.addBs));
    // Not awaited: the experience effect starts while the chests are still leaving.
    RemoveAllBoxs(grid);
    run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::ShiJian_Room, grid);
  }
}

Task BoxRoom::playOpenHasItemBox(int grid, bool trapped) {
  using enum TerrainBaoxiang::Opening;
  auto* chest = run_.terrain->top<TerrainBaoxiang>(grid);
  return chest ? chest->openBaoxiang(trapped ? Trapped : Plain) : Task();
}

Task BoxRoom::RemoveAllBoxs(int keptGrid) {
  if (!isOneOfThree()) co_return;
  for (const int grid : kThreeChests) {
    // The kept chest is skipped before the pause and costs no time: with 12 kept, 10 leaves after
    // 0.3 s and 14 after 0.6 s.
    if (grid == keptGrid) continue;
    co_await seconds(kRemovalStep);
    if (auto* chest = run_.terrain->top<TerrainElement>(grid)) chest->destroyTitle();
  }
}

std::span<const int> BoxRoom::chestGrids() const {
  if (isOneOfThree()) return kThreeChests;
  return kTenChests;
}

}  // namespace app
