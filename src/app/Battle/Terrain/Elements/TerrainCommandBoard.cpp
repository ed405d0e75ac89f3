/*
 * Asks before the shuffle starts: custom opens the dialog for an armed board, and the start
 * callback retires the board before it signals StartXipai.
 */
#include "app/Battle/Terrain/Elements/TerrainCommandBoard.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Dlgs/CommandDlg.h"

namespace app {

void TerrainCommandBoard::custom() {
  if (!armed_) return;
  TerrainElement::custom();
  const Callback start = [this] {
    retire();
    run_.signals->StartXipai();
  };
  curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::Start, roomTextID(), start, Callback{});
}

}  // namespace app
