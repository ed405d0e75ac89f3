#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The sign-in of seven days.
class QiandaoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
