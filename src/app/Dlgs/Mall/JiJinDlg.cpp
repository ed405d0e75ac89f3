#include "app/Dlgs/Mall/JiJinDlg.h"

namespace app {

// Not built yet.
void JiJinDlg::show(Fund) {
  BaseDlg::show();
  close();
}

}  // namespace app
