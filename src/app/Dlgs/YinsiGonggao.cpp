/*
 * Puts up the agreement dialog, where two links open the texts and two buttons pass consent or
 * refusal to the login layer through `answer`.
 */
#include "app/Dlgs/YinsiGonggao.h"

#include "app/Dlgs/HelpDlg.h"
#include "app/Login/DevLoginLayer.h"
#include "platform/widgets/Button.h"

namespace app {

void YinsiGonggao::show(DevLoginLayer& login) {
  BaseDlg::show();
  addBackdrop().opacity("diban", 0);
  Layout& view = addLayout("ui/tiaokuanUI.json");
  view.widget("yonghu").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::User); });
  view.widget("yinsi").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::Privacy); });
  // Both button callbacks refer to `login`, which must therefore outlive them.
  view.button("tongyi").onClick([this, &login] { answer([&login] { login.GreeYinsi(); }); });
  view.button("no").onClick([this, &login] { answer([&login] { login.NOGreeYinsi(); }); });
}

}  // namespace app
