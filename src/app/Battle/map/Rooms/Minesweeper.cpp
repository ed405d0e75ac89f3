#include "app/Battle/map/Rooms/Minesweeper.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/map/EventResults.h"
#include "app/Battle/map/TrapPlays.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

constexpr int kAltarGrid = 22;
constexpr int kRulesText = 753;
constexpr double kProbeTime = 1;

}  // namespace

Minesweeper::Minesweeper(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<ProbeWallResult>([this](const ProbeWallResult& reply) { OnCmdSaoLeiResult(reply); });
}

void Minesweeper::enter() {
  openDlg<CommonDlg>(Shade::None, kRulesText, Callback{}, Callback{}, Buttons::Minesweeper);
}

void Minesweeper::dug(int grid) {
  if (run_.team->getMonsterByIndex(grid)) run_.events->dismiss(kAltarGrid);
}

Task Minesweeper::OnCmdSaoLeiResult(ProbeWallResult reply) {
  run_.input->set(Input::Idle);
  if (reply.result != 0) {
    if (auto* wall = run_.terrain->top<TerrainSoil>(reply.gridNO)) wall->cancelDig();
    co_return;
  }

  const auto wait = run_.input->beginWait();
  const int grid = reply.gridNO;
  if (const auto* wall = run_.terrain->top<TerrainSoil>(grid); wall && !wall->isHole()) {
    run_.boardEffects->removeItemEffect(grid);
    run_.trapPlays->strike(grid);
    removeObject(grid);
  }
  if (ElementState* altar = GetElementsByGridNO(kPuzzleKey); altar && --altar->nCount <= 0)
    run_.events->dismiss(kAltarGrid);
  co_await seconds(kProbeTime);
  wait.end();
}

}  // namespace app
