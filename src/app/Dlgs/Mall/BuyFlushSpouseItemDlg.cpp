#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"

namespace app {

// Not built yet.
void BuyFlushSpouseItemDlg::show(int /*itemID*/, Callback /*updateFlushItemNum*/) {
  BaseDlg::show();
  close();
}

}  // namespace app
