#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The editor of the defence line-up.
class VahallaGroupDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  // Not built yet.
  void show() {
    BaseDlg::show();
    close();
  }
};

}  // namespace app
