#include "app/Dlgs/CommandFeeDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

constexpr int kGoldPrice = 50;

void CommandFeeDlg::show(Type ntype, int textID, Callback callfuncOK, Callback callbackCancle, int price) {
  BaseDlg::show();
  addBackdrop().opacity("diban", 100);
  Layout& view = addLayout("ui/tishi3UI.json");
  if (auto row = config.getNetLanguage(textID)) view.text("neirouTxt").set(row->chinese);

  view.button("queding").onClick([=, this] { answer(callfuncOK); });
  view.button("quxiao").onClick([=, this] { answer(callbackCancle); });
  view.hide("kaishi").hide("likai").hide("tili");

  view.widget("huafei").setVisible(ntype != Type::Plain);
  view.showOnly("baoshi", {"baoshi", "jinbi1"});
  view.text("jiaqian").set(ntype == Type::BuyGold ? kGoldPrice : price);
}

}  // namespace app
