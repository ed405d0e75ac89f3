#include "app/Dlgs/Adventure/TiaozhanDlg.h"

namespace app {

// Not built yet.
void TiaozhanDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
