#include "app/Dlgs/Events/QuestionDlg.h"

namespace app {

// Not built yet.
void QuestionDlg::show(RunHost&, int, Outcome onEnd) {
  BaseDlg::show();
  onEnd(std::nullopt, false);
  close();
}

}  // namespace app
