/*
 * Wires the layout and its button alike to close the dialog.
 */
#include "app/Dlgs/RunFrame/GuangGaoDlg.h"

#include "platform/widgets/Button.h"

namespace app {

void GuangGaoDlg::show() {
  BaseDlg::show();
  Layout& view = addLayout("ui/guanggaoUI.json");
  closeOn(view);
  closeOn(view.button("fanhui"));
}

}  // namespace app
