/*
 * A tap that `takeTap` accepts opens the start question. A yes holds the input and sends the
 * wheel's grid to the server, while the dialog's other callback calls `rearm`, so that the wheel
 * can be tapped again.
 */
#include "app/Battle/Terrain/Elements/TerrainSpriteRound.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

void TerrainSpriteRound::addCurEffect() {
  addLook();
  addLockWarning();
}

void TerrainSpriteRound::custom() {
  if (!takeTap()) return;
  TerrainElement::custom();
  removeWarningNow();
  const Callback spin = [this] {
    run_.input->await(Awaited::Spin);
    client.sendMsg(SpinWheel{grid()});
  };
  curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::Start, roomTextID(), spin, [this] { rearm(); });
}

void TerrainSpriteRound::ClearTile() {
  run_.pace->ResumeMusic();
}

}  // namespace app
