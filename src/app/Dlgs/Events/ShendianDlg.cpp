#include "app/Dlgs/Events/ShendianDlg.h"

namespace app {

// Not built yet.
void ShendianDlg::show(const MazeElementRow&, std::function<void(bool offered)> onEnd) {
  BaseDlg::show();
  onEnd(false);
  close();
}

}  // namespace app
