/*
 * Asks first; only a confirmed pick-up runs the task, which waits briefly, clears the stored room
 * of the tombstone and then removes the object.
 */
#include "app/Battle/Terrain/Elements/TerrainMubei.h"

#include "app/Common/Constants/TextIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommonDlg.h"

namespace app {

void TerrainMubei::custom() {
  TerrainElement::custom();
  curDlg_.open<CommonDlg>(
      Shade::None, TextId::PickUpTombstone, [this] { pickUp(); }, Callback{}, Buttons::PickUpCancel);
}

Task TerrainMubei::pickUp() {
  co_await seconds(kPauseAfterDialog);
  playerdata.pveMapInfo.mubeiRoomID = 0;
  destroyTitle();
}

}  // namespace app
