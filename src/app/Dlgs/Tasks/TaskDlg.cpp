#include "app/Dlgs/Tasks/TaskDlg.h"

namespace app {

// Not built yet.
void TaskDlg::show(Handle<HubHost>, Tab) {
  BaseDlg::show();
  close();
}

}  // namespace app
