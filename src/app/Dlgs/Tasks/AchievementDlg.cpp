#include "app/Dlgs/Tasks/AchievementDlg.h"

namespace app {

// Not built yet.
void AchievementDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
