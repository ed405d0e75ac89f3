/*
 * Builds a fixed question with two answers, wires the buttons to the callbacks and then pops the
 * view in.
 */
#include "app/Dlgs/CommonTishiDlg.h"

#include "platform/widgets/Button.h"

namespace app {

void CommonTishiDlg::show(Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/shijiantishiUI.json");
  view.button("jixu").onClick([=, this] { answer(onOk); });
  view.button("fanhui").onClick([=, this] { answer(onCancel); });
  popIn(view);
}

}  // namespace app
