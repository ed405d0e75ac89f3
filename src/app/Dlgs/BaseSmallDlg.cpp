#include "app/Dlgs/BaseSmallDlg.h"

namespace app {

constexpr int kUnderCoverOrder = 2;

void BaseSmallDlg::show(Callback callfunc) {
  enrol(std::move(callfunc));
  coverDi = stage.scene().adopt(make<CoverLayer>(Shade::None), kUnderCoverOrder);
}

}  // namespace app
