/*
 * A tap asks for confirmation, and a yes starts a targeting operation over the marked walls. The
 * wall picked there goes to the server as a probe.
 */
#include "app/Battle/Terrain/Elements/TerrainSaoLei.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

constexpr int kProbeTextID = 754;

void TerrainSaoLei::custom() {
  TerrainElement::custom();
  curDlg_.open<CommonDlg>(
      Shade::None, kProbeTextID, [this] { chooseWall(); }, Callback{}, Buttons::ConfirmCancel);
}

// Nothing is sent here: the operation keeps `probe` and calls it later with the wall that the
// player picks.
void TerrainSaoLei::chooseWall() {
  const auto probe = [this](int wall) {
    run_.targeting->esc_endCurOperate();
    // A later action would be settled on a board that is not shown yet.
    run_.input->await(Awaited::Probe);
    client.sendMsg(ProbeWall{wall});
  };
  const auto ended = [this] { playThen("chufa", idleClip()); };
  run_.targeting->addCurOperateTerrain({*this, probe, ended}, ObjectTargets::MarkedWalls);
}

}  // namespace app
