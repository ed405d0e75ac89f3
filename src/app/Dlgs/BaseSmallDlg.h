#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The base of small pop-ups: silent, and with a cover of its own under the dialogs.
class BaseSmallDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

 protected:
  void show();
  void onCleanup() override { coverDi.remove(); }

  Handle<CoverLayer> coverDi;
};

}  // namespace app
