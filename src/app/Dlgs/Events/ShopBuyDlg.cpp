#include "app/Dlgs/Events/ShopBuyDlg.h"

namespace app {

// Not built yet.
void ShopBuyDlg::show(const HeiShopItem&, Callback) {
  BaseDlg::show();
  close();
}

}  // namespace app
