/*
 * Builds the maze's question box: it lays out the view, fills in the text, wires two pairs of
 * buttons and shows the pair that fits the type. A type with a price then gets the cost row, where
 * a shortfall turns the price red and disables the start button. riddleCost works out a riddle's
 * price.
 */
#include "app/Dlgs/CommandDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Color kTooDear{186, 0, 0};

}  // namespace

void CommandDlg::show(Type type, int textID, Callback onOk, Callback onCancel, Cost cost) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/tishi1UI.json");
  if (const auto row = config.find<NetLanguageRow>(textID)) view.text("neirouTxt").set(row->chinese);

  for (auto name : {"queding", "kaishi"}) view.button(name).onClick([=, this] { answer(onOk); });
  for (auto name : {"quxiao", "likai"}) view.button(name).onClick([=, this] { answer(onCancel); });
  const bool starts = type != Type::Confirm;
  for (auto name : {"kaishi", "likai"}) view.widget(name).setVisible(starts);
  for (auto name : {"queding", "quxiao"}) view.widget(name).setVisible(!starts);

  // A riddle's price counts once it is given, so 0 is shown; a given price must be above 0. An
  // absent price fails both tests.
  const bool costs = (type == Type::RiddleCost && cost.price) || (type == Type::GivenCost && cost.price > 0);
  if (!costs) return;
  view.show("tili").text("tilitxt").set(*cost.price);
  view.showOnly(type == Type::RiddleCost ? "shiqi" : "baoshi", {"shiqi", "baoshi"});
  if (cost.owned >= cost.price) return;
  view.text("tilitxt").setColor(kTooDear);
  view.button("kaishi").setUsable(false);
}

std::optional<int> riddleCost(int riddleID, int uses) {
  const auto riddle = config.find<DengmiRow>(riddleID);
  if (!riddle) return std::nullopt;
  // With cells 10 and 5, two uses give 10 + 2 * 5 = 20.
  return riddle->shiqiCost.nth(1) + uses * riddle->shiqiCost.nth(2);
}

}  // namespace app
