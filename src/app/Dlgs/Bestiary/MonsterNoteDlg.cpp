#include "app/Dlgs/Bestiary/MonsterNoteDlg.h"

namespace app {

// Not built yet.
void MonsterNoteDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
