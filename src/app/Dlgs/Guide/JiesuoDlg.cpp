/*
 * Checks the player's progress on the map against the gate of a feature, and explains the gate
 * when a tap comes too early.
 */
#include "app/Dlgs/Guide/JiesuoDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void JiesuoDlg::show(const JieSuoRow& feature) {
  BaseDlg::show();
  closeOn(addBackdrop().show("dianji"));
  Layout& view = addLayout("ui/tishi6UI.json");
  view.text("biaoti").set(feature.name);
  view.text("neirou").set(feature.miaoshu);
  view.text("neirou_0").set("通关", feature.xianshi, "关卡解锁");
  closeOn(view.button("guanbi"));
}

bool Is2OpenLevel(int featureID) {
  const auto feature = config.find<JieSuoRow>(featureID);
  // The player must be beyond the gate's map: with mapID 10, toMapID 10 is still closed and 11 is
  // open.
  return !feature || playerdata.pveMapInfo.toMapID > feature->mapID;
}

bool IsOpenLevel(int featureID) {
  if (Is2OpenLevel(featureID)) return true;
  // The row exists here, because a feature without one has returned as open above.
  openDlg<JiesuoDlg>(Shade::Dark, *config.find<JieSuoRow>(featureID));
  return false;
}

}  // namespace app
