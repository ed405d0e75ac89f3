#include "app/Dlgs/Inventory/MazeePacketDlg.h"

namespace app {

// Not built yet.
void MazeePacketDlg::show(Handle<RunHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
