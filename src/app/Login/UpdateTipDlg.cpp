#include "app/Login/UpdateTipDlg.h"

#include "platform/widgets/Button.h"

namespace app {

void UpdateTipDlg::show(Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/xinxiUI.json");
  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });
}

}  // namespace app
