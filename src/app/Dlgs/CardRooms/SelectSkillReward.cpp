#include "app/Dlgs/CardRooms/SelectSkillReward.h"

namespace app {

// Not built yet.
void SelectSkillReward::show(Handle<RoomHost>) {
  BaseDlg::show();
  close();
}

}  // namespace app
