/*
 * Names what a gate asks for, the gates before it and a family level, and follows the player's
 * data so that the ticks stay current while the dialog is open.
 */
#include "app/Dlgs/Adventure/RoomDetail.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void RoomDetail::show(int mapID) {
  // The map must have a row, as its name and level are read below.
  const auto gate = config.find<MapRow>(mapID);
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/guanqia3UI.json");
  popIn(view);
  backOn(view.button("fanhui"));

  view.text("mingzi").set(gate->name);
  view.text("tiaojian1").set("完成前置关卡");
  view.text("tiaojian2").set("家族等级达到", gate->kaiqi.text(), "级及以上");
  follow(*this, [=, &view] {
    // With toMapID at 12, gates up to and including 12 get the tick.
    view.widget("ok1").setVisible(mapID <= playerdata.pveMapInfo.toMapID);
    view.widget("ok2").setVisible(playerdata.roleInfo.basicInfo.level >= gate->kaiqi);
  });
}

}  // namespace app
