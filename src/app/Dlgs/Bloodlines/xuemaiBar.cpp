/*
 * Fills a list row with the name from the bloodline's config row and the text that LevelTrack
 * makes of that row and the level. Without a config row the texts are left as the layout has them.
 */
#include "app/Dlgs/Bloodlines/xuemaiBar.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Network/messages/Bloodline.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

xuemaiBar::xuemaiBar(const XuemaiInfo& bloodline) {
  Layout& view = addLayout("ui/xuemai2UI.json");
  const auto row = config.find<XueMaiCTRow>(bloodline.id);
  if (!row) return;
  view.text("mingzi").set(row->name);
  view.text("miaoshu").setMarkup(LevelTrack(*row).effectAt(bloodline.lev));
}

}  // namespace app
