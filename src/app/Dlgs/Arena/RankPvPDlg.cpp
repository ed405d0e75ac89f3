#include "app/Dlgs/Arena/RankPvPDlg.h"

namespace app {

// Not built yet.
void RankPvPDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
