#include "app/Dlgs/Tasks/QiandaoDlg.h"

namespace app {

// Not built yet.
void QiandaoDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
