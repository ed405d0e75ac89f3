#include "app/Dlgs/Inventory/HeroInfoDlg.h"

namespace app {

// Not built yet.
void HeroInfoDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
