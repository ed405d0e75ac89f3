#include "app/Dlgs/Adventure/TrainMapListDlg.h"

namespace app {

// Not built yet.
void TrainMapListDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
