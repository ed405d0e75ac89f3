/*
 * Enrols a pop-up without the opening sound and lays its cover on the scene at order 2, below the
 * dialogs at 10.
 */
#include "app/Dlgs/BaseSmallDlg.h"

namespace app {

constexpr int kUnderCoverOrder = 2;

void BaseSmallDlg::show() {
  enrol();
  coverDi = stage.scene().adopt(make<CoverLayer>(Shade::None), kUnderCoverOrder);
}

}  // namespace app
