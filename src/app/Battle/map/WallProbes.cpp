/*
 * Plays the server's answer to a probe and counts down the altar's remaining probes. The input
 * stays held until the coroutine ends, which for a refusal is at once. The blow itself is borrowed
 * from TrapPlays.
 */
#include "app/Battle/map/WallProbes.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/map/EventResults.h"
#include "app/Battle/map/TrapPlays.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

constexpr double kProbeTime = 1;

}  // namespace

WallProbes::WallProbes(RunParts& run) : RunPart(run, "probes") {
  listen<ProbeWallResult>([this](const ProbeWallResult& reply) { OnCmdSaoLeiResult(reply); });
}

void WallProbes::dismissAltar() {
  run_.events->dismiss(kAltarGrid);
}

Task WallProbes::OnCmdSaoLeiResult(ProbeWallResult reply) {
  const Subscription hold = run_.input->answered(Awaited::Probe);
  if (reply.result != 0) co_return;

  const int grid = reply.gridNO;
  if (const auto* wall = run_.terrain->top<TerrainSoil>(grid); wall && !wall->isHole()) {
    run_.boardEffects->removeItemEffect(grid);
    run_.trapPlays->strike(grid);
    // Looked up only after the strike, when the wall no longer covers the object.
    if (auto* object = run_.terrain->top<TerrainElement>(grid)) object->leave();
  }
  // A probe that met no wall counts too. The count drops before the test, so going from 1 to 0
  // dismisses the altar.
  if (ElementState* altar = GetElementsByGridNO(kPuzzleKey); altar && --altar->nCount <= 0) dismissAltar();
  co_await seconds(kProbeTime);
}

}  // namespace app
