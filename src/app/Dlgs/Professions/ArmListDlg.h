#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The twelve professions.
class ArmListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
