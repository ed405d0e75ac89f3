#include "app/Dlgs/CardRooms/DuiPenSkillCardDlg.h"

namespace app {

// Not built yet.
void DuiPenSkillCardDlg::show(Handle<RoomHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
