#include "app/Dlgs/CardRooms/SkKuDlg.h"

namespace app {

// Not built yet.
void SkKuDlg::show(LibraryKind, std::function<void(uint32_t)>) {
  BaseDlg::show();
  close();
}

}  // namespace app
