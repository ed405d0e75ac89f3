#include "app/Dlgs/Succession/ChildrenDisplayDlg.h"

namespace app {

// Not built yet.
void ChildrenDisplayDlg::show(std::shared_ptr<HeroData>, std::shared_ptr<SpouseInfo>) {
  BaseDlg::show();
  remove();
}

}  // namespace app
