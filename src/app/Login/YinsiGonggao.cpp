/*
 * Asks the consent question, with links to both full texts, and passes the answer to the login
 * screen: tongyi ends in GreeYinsi(), which stores the consent and starts the intro, and no in
 * NOGreeYinsi(), which quits.
 */
#include "app/Login/YinsiGonggao.h"

#include "app/Dlgs/HelpDlg.h"
#include "app/Login/DevLoginLayer.h"
#include "platform/widgets/Button.h"

namespace app {

void YinsiGonggao::show(Handle<DevLoginLayer> login) {
  BaseDlg::show();
  addBackdrop().opacity("diban", 0);
  Layout& view = addLayout("ui/tiaokuanUI.json");
  view.widget("yonghu").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::User); });
  view.widget("yinsi").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::Privacy); });
  view.button("tongyi").onClick([=, this] { answer([=] { login->GreeYinsi(); }); });
  view.button("no").onClick([=, this] { answer([=] { login->NOGreeYinsi(); }); });
}

}  // namespace app
