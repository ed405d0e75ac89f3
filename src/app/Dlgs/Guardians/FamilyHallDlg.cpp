#include "app/Dlgs/Guardians/FamilyHallDlg.h"

namespace app {

// Not built yet.
void FamilyHallDlg::show(Handle<HubHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
