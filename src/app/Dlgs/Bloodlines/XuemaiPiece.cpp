/*
 * Fills the layout from the bloodline's config row. A bloodline without a row gets no picture, and
 * the number's panel is touched only for a number other than 0.
 */
#include "app/Dlgs/Bloodlines/XuemaiPiece.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

XuemaiPiece::XuemaiPiece(int bloodlineID, int num) {
  Layout& view = addLayout("ui/xuemaisuipianUI.json");
  if (const auto row = config.find<XueMaiCTRow>(bloodlineID)) showPicture(view.panel("tubiao"), row->imageID);
  if (num != 0) view.show("geshu").text("geshutxt").set(num);
}

}  // namespace app
