#include "app/Dlgs/Professions/ArmListDlg.h"

namespace app {

// Not built yet.
void ArmListDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
