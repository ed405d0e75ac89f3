#include "app/Dlgs/CardRooms/SkillResetCDDlg.h"

namespace app {

// Not built yet.
void SkillResetCDDlg::show(const std::vector<std::shared_ptr<SkillCardInfo>>&) {
  BaseDlg::show();
  close();
}

}  // namespace app
