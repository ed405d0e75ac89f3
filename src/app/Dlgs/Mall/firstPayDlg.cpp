#include "app/Dlgs/Mall/firstPayDlg.h"

namespace app {

// Not built yet.
void firstPayDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
