/*
 * Builds the box that asks before spending gems: text, two answers and a price row that Plain
 * hides. It makes no check of the player's gems.
 */
#include "app/Dlgs/CommandFeeDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Network/messages/Role.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void CommandFeeDlg::show(Type type, int textID, Callback onOk, Callback onCancel, int price) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/tishi3UI.json");
  if (const auto row = config.find<NetLanguageRow>(textID)) view.text("neirouTxt").set(row->chinese);

  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });

  view.widget("huafei").setVisible(type != Type::Plain);
  // BuyGold ignores the argument and shows kGoldPrice, so its callers can leave price at 0.
  view.text("jiaqian").set(type == Type::BuyGold ? kGoldPrice : price);
}

}  // namespace app
