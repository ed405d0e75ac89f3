/*
 * Shows a single picture chosen by its number and answers the tutorial step through the callback
 * when its button is pressed.
 */
#include "app/Dlgs/Guide/YindaoImgDlg.h"

#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"

namespace app {

void YindaoImgDlg::show(int picID, Callback callfuncOK) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/xinshoujiaoxueUI.json");
  addPicture(view.panel("tupian"), picID);
  view.button("guanbi").onClick([this, callfuncOK = std::move(callfuncOK)] { answer(callfuncOK); });
}

}  // namespace app
