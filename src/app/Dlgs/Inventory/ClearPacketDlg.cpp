#include "app/Dlgs/Inventory/ClearPacketDlg.h"

namespace app {

// Not built yet.
void ClearPacketDlg::show(Handle<RunHost>, const std::vector<std::shared_ptr<ItemInfo>>&, Callback, Callback,
                          Ends) {
  BaseDlg::show();
  close();
}

}  // namespace app
