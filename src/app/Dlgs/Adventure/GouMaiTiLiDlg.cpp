/*
 * Shows the next price and the purchases left, and hands a confirmed purchase to the caller's
 * callback.
 */
#include "app/Dlgs/Adventure/GouMaiTiLiDlg.h"

#include "app/Base/Follow.h"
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

  follow(*this, [&view] {
    const int bought = playerdata.roleInfo.basicInfo.curBuyTiliNum;
    // Rows are keyed by the purchase's number: after 2 purchases, row 3 has the next price. No row
    // means that none is left, and another text replaces the offer.
    const auto next = config.find<BuyTiliRow>(bought + 1);
    view.text("neirouTxt_2").set(getBuyTiliMaxNum(config) - bought);
    if (next) view.text("shuliang4").set(next->jiage.text());
    for (const auto offer : {"neirouTxt_1", "baoshi_0"}) view.widget(offer).setVisible(bool(next));
    view.widget("neirouTxt_1_0").setVisible(!next);
  });

  view.button("baoshi2_0").onClick([this, buy] { answer(buy); });
  closeOn(view.button("fanhui"));
}

}  // namespace app
