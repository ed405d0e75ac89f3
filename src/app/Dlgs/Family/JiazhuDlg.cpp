#include "app/Dlgs/Family/JiazhuDlg.h"

namespace app {

// Not built yet.
void JiazhuDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
