#include "app/Dlgs/Inventory/MainPackDlg.h"

namespace app {

// Not built yet.
void MainPackDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
