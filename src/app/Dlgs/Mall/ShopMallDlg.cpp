#include "app/Dlgs/Mall/ShopMallDlg.h"

namespace app {

// Not built yet.
void ShopMallDlg::show(Tab, Callback) {
  BaseDlg::show();
  close();
}

}  // namespace app
