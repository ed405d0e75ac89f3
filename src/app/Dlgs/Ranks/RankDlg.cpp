#include "app/Dlgs/Ranks/RankDlg.h"

namespace app {

// Not built yet.
void RankDlg::show(Board) {
  BaseDlg::show();
  close();
}

}  // namespace app
