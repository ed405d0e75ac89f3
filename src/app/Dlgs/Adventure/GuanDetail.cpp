/*
 * Shows a chapter's name and story from its row in a popup.
 */
#include "app/Dlgs/Adventure/GuanDetail.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void GuanDetail::show(int chapter) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/guanqia2UI.json");
  popIn(view);
  // An unknown chapter leaves both texts as the layout has them; the back button is wired either
  // way.
  if (const auto row = config.find<CapterRow>(chapter)) {
    view.text("mingzi").set(row->name);
    view.text("miaoshu").set(config.localize(row->netlanguageID));
  }
  backOn(view.button("fanhui"));
}

}  // namespace app
