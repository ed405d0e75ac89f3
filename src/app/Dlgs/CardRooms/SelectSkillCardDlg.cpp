#include "app/Dlgs/CardRooms/SelectSkillCardDlg.h"

namespace app {

// Not built yet.
void SelectSkillCardDlg::show(Handle<RoomHost>, OfferKind, bool) {
  BaseDlg::show();
  close();
}

}  // namespace app
