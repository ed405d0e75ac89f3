#include "app/Dlgs/Adventure/GouMaiTiLiDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void GouMaiTiLiDlg::show(Callback buy) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/goumaitiliUI.json");

  const int bought = playerdata.roleInfo.basicInfo.curBuyTiliNum;
  const auto next = config.find<BuyTiliRow>(bought + 1);
  view.text("neirouTxt_2").set(getBuyTiliMaxNum(config) - bought);
  if (next) {
    view.text("shuliang4").set(next->jiage.text());
  } else {
    view.hide("neirouTxt_1").hide("baoshi_0").show("neirouTxt_1_0");
  }

  view.button("baoshi2_0").onClick([this, buy] { answer(buy); });
  closeOn(view.button("fanhui"));
}

}  // namespace app
