/*
 * Runs a room whose monsters must die in a given order to unlock a chest. The chest's element
 * state holds the whole game: its first parameter is the cell of the key carrier, `nCount` the
 * number on the chest and `isOpened` the lock. Pushes from the server move the key on, unlock the
 * chest or destroy it, and the tasks they start wait until the kill has been seen. Once the state
 * is removed, the room's entry points do nothing more.
 */
#include "app/Battle/map/Rooms/OrderedKill.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Elements/TerrainBaoxiang.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

constexpr int kRulesText = 956;

// The server's word comes with the blow, so the room waits for the replay to show the kill.
constexpr double kKillShown = 1;
constexpr double kKeyPasses = 0.5;  ///< after that
constexpr double kChestUnlocks = 2;

int keyCarrierGrid() {
  const std::vector<int>& params = puzzleState(kOrderedKillChestGrid).elemParams;
  // No parameter means that nobody carries the key.
  return params.empty() ? kNoGrid : params.front();
}

void tell(int textID) {
  openDlg<CommonDlg>(Shade::None, textID, Callback{}, Callback{}, Buttons::ConfirmCancel);
}

}  // namespace

OrderedKill::OrderedKill(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<OrderedKillProgress>([this](const OrderedKillProgress& push) { OnCmdNotityAttactMonster(push); });
}

void OrderedKill::enter() {
  if (!GetElementsByGridNO(kOrderedKillChestGrid)) return;
  // Sets the other monsters apart before the carrier gets its mark.
  ResetRoomResult();
  showKey(keyCarrierGrid(), true);
  tell(kRulesText);
}

bool OrderedKill::IsTouchedElement(int grid) {
  const ElementState* state = GetElementsByGridNO(kOrderedKillChestGrid);
  // Only the chest itself, while still locked, is refused and answered with a text.
  if (grid != kOrderedKillChestGrid || !state || state->isOpened == 1) return true;
  tell(run_.conf->netlanguageID);
  return false;
}

void OrderedKill::ResetRoomResult() {
  if (!GetElementsByGridNO(kOrderedKillChestGrid)) return;
  for (Monster* monster : run_.team->monsters())
    if (monster->grid() != keyCarrierGrid()) monster->model().changeDack();
}

void OrderedKill::OnCmdNotityAttactMonster(const OrderedKillProgress& push) {
  // A push that comes after the chest was destroyed has no game left to change.
  if (!GetElementsByGridNO(kOrderedKillChestGrid)) return;
  using enum OrderedKillOutcome;
  if (push.result == AllKilled) unlockChest();
  if (push.result == TargetKilled) passKeyTo(push.gridNextNO);
  if (push.result == WrongHit && chest()) chest()->addBaoxiangErrSp();
  if (push.result == WrongKilled) destroyChest(push.gridNO);
}

Task OrderedKill::unlockChest() {
  co_await seconds(kChestUnlocks);
  // The state is opened even if the chest is not on the board, as only the effects need it.
  OpenElementsByGridNO(kOrderedKillChestGrid, 1);
  if (!chest()) co_return;
  chest()->removeNumberEffect();
  chest()->addBaoxiangOKSp();
}

Task OrderedKill::passKeyTo(int grid) {
  // Recorded before the waits, so that a later push can be noticed below.
  SetElementsByGridNO(kOrderedKillChestGrid, 1, grid);
  co_await seconds(kKillShown);
  // Fetched only after the wait, in which `destroyChest` may have removed the state.
  ElementState* state = GetElementsByGridNO(kOrderedKillChestGrid);
  if (!state) co_return;
  // With 3 left, the chest shows 2 one second after the push, and the next carrier is marked half
  // a second later.
  --state->nCount;
  if (chest() && state->isOpened == 0) {
    chest()->addNumberEffect(state->nCount);
    chest()->addBaoxiangChangeSp();
  }
  co_await seconds(kKeyPasses);
  // Two quick kills run two of these tasks. If the key went to 7 and then to 9, the first task
  // finds 9 here and leaves 7 unmarked.
  if (keyCarrierGrid() != grid) co_return;
  showKey(grid, true);
  brighten(grid);
}

Task OrderedKill::destroyChest(int keyGrid) {
  co_await seconds(kKillShown);
  // Removing the state ends the game: later pushes are ignored, and a `passKeyTo` in its first
  // wait stops when it wakes.
  RemoveElementsByGridNO(kOrderedKillChestGrid);
  showKey(keyGrid, false);
  // The order no longer matters, so all monsters get their usual look back, not just the next
  // carrier.
  for (const int grid : allGrids()) brighten(grid);
  if (chest()) chest()->destroyTitle();
}

void OrderedKill::showKey(int grid, bool shown) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  // The monster may have died during the wait, or the cell may be `kNoGrid`.
  if (!monster) return;
  monster->head().initBaoXiangShow(shown);
  if (shown)
    monster->model().addMonterType_effect(Model::kTargetMark);
  else
    monster->model().removeMonterType_effect();
}

/// A monster phase does this itself when it ends, but none follows a kill by a card.
void OrderedKill::brighten(int grid) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  if (monster && !run_.input->is(Input::MonsterStep)) monster->model().initModel();
}

TerrainBaoxiang* OrderedKill::chest() const {
  // Looked up on each call, so that no task keeps a pointer to the chest across a wait.
  return run_.terrain->find<TerrainBaoxiang>(kOrderedKillChestGrid);
}

}  // namespace app
