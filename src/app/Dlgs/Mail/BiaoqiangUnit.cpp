/*
 * Puts one emoticon's picture, looked up by its id, into a panel; an unknown id adds no picture.
 */
#include "app/Dlgs/Mail/BiaoqiangUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "platform/widgets/Layout.h"

namespace app {

BiaoqiangUnit::BiaoqiangUnit(int id) {
  Layout& view = addLayout("ui/liaotian2UI.json", "Panel_1");
  if (const auto row = config.find<BiaoqingRow>(id)) view.widget("Panel_1").add<Image>(row->path).center();
}

}  // namespace app
