#include "app/Dlgs/Deck/TakeFromMainPackDlg.h"

namespace app {

// Not built yet.
void TakeFromMainPackDlg::show(RunHost&, bool) {
  BaseDlg::show();
  close();
}

}  // namespace app
