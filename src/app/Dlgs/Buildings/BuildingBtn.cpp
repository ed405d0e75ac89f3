/*
 * Draws a building's name plate. Init does the drawing from a record and may be called again; the
 * tap handler reads building_ at the time of the tap, so it passes on the latest record.
 */
#include "app/Dlgs/Buildings/BuildingBtn.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Badge.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

BuildingBtn::BuildingBtn(const BuildingInfo& building, Tapped DisplayDetail)
    : view_(addLayout("ui/jianzhuming.json", "Panel_21")) {
  view_.button("jianzhuming").onClick([this, DisplayDetail] { DisplayDetail(building_, *this); });
  Init(building);
}

void BuildingBtn::Init(const BuildingInfo& building) {
  building_ = building;
  const auto row = config.find<BuildingRow>(building.id);
  // The list counts from 1: a building at level 2 needs the player level in the third entry. The
  // size check comes first, so a building at its top level reads nothing past the end.
  const bool ready = row && building.level < row->unlockLevs.size() &&
                     playerdata.roleInfo.basicInfo.level >= row->unlockLevs.nth(building.level + 1);

  Panel& holder = view_.panel("texiao");
  // Init runs repeatedly, and without this the badges would pile up.
  holder.removeChildren();
  showBadge(holder, ready, {.at = holder.size() / 2});
  // An unbuilt building can be used only once the player's level allows it to be built.
  view_.button("jianzhuming").setUsable(building.level > 0 || ready);
  view_.text("dengji").set("LV.", building.level);
  view_.text("mingchengtxt").set(row ? concat(row->name) : "");
}

}  // namespace app
