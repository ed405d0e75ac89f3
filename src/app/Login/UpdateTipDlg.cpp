#include "app/Login/UpdateTipDlg.h"

#include "platform/widgets/Button.h"

namespace app {

void UpdateTipDlg::show(Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/xinxiUI.json");
  // The last update may have broken the question, which only the next one can mend.
  if (!view.find("queding")) return answer(onOk);
  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });
}

}  // namespace app
