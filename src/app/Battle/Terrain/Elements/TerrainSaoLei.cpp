#include "app/Battle/Terrain/Elements/TerrainSaoLei.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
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

void TerrainSaoLei::chooseWall() {
  const auto probe = [this](int wall) {
    // Until the reply the input is free, and a dig there would reach the server after the wall has gone.
    if (auto* probed = run_.terrain->top<TerrainSoil>(wall)) probed->clickDugSoil();
    client.sendMsg(ProbeWall{wall});
    run_.targeting->esc_endCurOperate(true);
  };
  const auto ended = [this] { playThen("chufa", idleClip()); };
  run_.targeting->addCurOperateTerrain({*this, probe, ended}, ObjectTargets::MarkedWalls);
}

}  // namespace app
