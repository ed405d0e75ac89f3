#include "app/Dlgs/Family/CreateFirstHeroDlg.h"

namespace app {

// Not built yet.
void CreateFirstHeroDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
