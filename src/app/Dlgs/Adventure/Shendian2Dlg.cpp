#include "app/Dlgs/Adventure/Shendian2Dlg.h"

namespace app {

// Not built yet.
void Shendian2Dlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
