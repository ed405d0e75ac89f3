#include "app/Dlgs/Shop/jiaShopDlg.h"

namespace app {

// Not built yet.
void jiaShopDlg::show(Handle<HubHost>, Tab) {
  BaseDlg::show();
  close();
}

}  // namespace app
