#include "app/Dlgs/Succession/SpouseMatingDlg.h"

namespace app {

// Not built yet.
void SpouseMatingDlg::show(Handle<SuccessionHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
