#include "app/Dlgs/Adventure/PataDlg.h"

namespace app {

// Not built yet.
void PataDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
