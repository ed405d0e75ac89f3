#include "app/Dlgs/Events/MosterInfoDlg.h"

namespace app {

// Not built yet.
void MosterInfoDlg::show(const MonsterSummary&) {
  remove();
}

}  // namespace app
