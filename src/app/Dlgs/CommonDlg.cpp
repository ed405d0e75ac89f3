/*
 * Builds the message box in two steps. Both show overloads hand their callbacks to build, which
 * wires the buttons and makes the chosen set visible, then write their text into the layout it
 * returns. The sets come from a table, so a new kind of box needs a row there.
 */
#include "app/Dlgs/CommonDlg.h"

#include <vector>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

struct ButtonSet {
  Buttons set;
  std::vector<std::string_view> visible;
  std::string_view picture;  ///< shown instead of the text
};
const ButtonSet kButtonSets[] = {
    {Buttons::Confirm, {"queding2"}, {}},
    {Buttons::ConfirmCancel, {"queding", "quxiao"}, {}},
    {Buttons::PickUpCancel, {"shiqu", "quxiao"}, {}},
    {Buttons::ClearWarehouse, {"qingli", "cangku"}, {}},
    {Buttons::QuitGame, {"queding", "quxiao"}, "tuichu"},
    {Buttons::Minesweeper, {"queding2"}, "saolei"},
};
// Whichever of these a set shows, a press runs onOk. A new confirming button must be listed here
// as well as in its set.
constexpr std::string_view kConfirmButtons[] = {"queding", "queding2", "shiqu", "qingli"};

// A value of Buttons without a row in the table changes nothing, and the layout's own visibility
// stands.
void showButtonSet(Layout& box, Buttons buttons) {
  for (const ButtonSet& set : kButtonSets) {
    if (set.set != buttons) continue;
    for (auto name : set.visible) box.show(name);
    if (set.picture.empty()) return;
    // The callers still write the text after this, but into a hidden widget.
    box.hide("neirouTxt");
    box.show(set.picture);
  }
}

}  // namespace

void CommonDlg::show(int textID, Callback onOk, Callback onCancel, Buttons buttons) {
  Layout& box = build(std::move(onOk), std::move(onCancel), buttons);
  if (const auto row = config.find<NetLanguageRow>(textID)) box.text("neirouTxt").set(row->chinese);
}

void CommonDlg::show(std::string_view text, Callback onOk, Callback onCancel, Buttons buttons) {
  build(std::move(onOk), std::move(onCancel), buttons).text("neirouTxt").set(text);
}

Layout& CommonDlg::build(Callback onOk, Callback onCancel, Buttons buttons) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& box = addLayout("ui/tishi2UI.json");
  for (auto name : kConfirmButtons) box.button(name).onClick([=, this] { answer(onOk); });
  box.button("quxiao").onClick([=, this] { answer(onCancel); });
  showButtonSet(box, buttons);
  return box;
}

}  // namespace app
