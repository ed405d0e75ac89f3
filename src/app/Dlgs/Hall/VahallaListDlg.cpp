#include "app/Dlgs/Hall/VahallaListDlg.h"

namespace app {

// Not built yet.
void VahallaListDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
