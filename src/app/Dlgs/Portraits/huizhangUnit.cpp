/*
 * Draws a family badge from its config row, optionally with a level, and builds the grid from
 * which one is picked. Each grid cell is such a badge that reports its own id when tapped.
 */
#include "app/Dlgs/Portraits/huizhangUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

huizhangUnit::huizhangUnit(int id) : view_(addLayout("ui/jiazuhuizhangUI.json", "huizhang")) {
  // The picture is scaled to the width of this unit, whatever size the image has.
  if (const auto row = config.find<HuizhangRow>(id))
    view_.panel("huizhang").add<Image>(row->path).fitWidth(size().x).center();
}

huizhangUnit& huizhangUnit::setLev(int level) {
  // The level stays untouched until this call, so badges in the picker go without one. Returning
  // the badge allows chaining.
  view_.show("lv").text("dengji").set(level);
  return *this;
}

void fillBadgePicker(Node& holder, std::function<void(int)> selectAHuizhang) {
  constexpr Grid kGrid{.columns = 6, .cell = {90, 90}, .gap = {14, 16}, .margin = {20, 20}};
  ListView& list = showIn<ListView>(holder, holder.size(), kGrid);
  list.setName("huizhangList");
  // Each cell copies the callback and its id, so both outlast this function.
  for (const int id : getAllHuizhang(config))
    list.addCell<huizhangUnit>(id).onTap([=] { selectAHuizhang(id); });
}

}  // namespace app
