#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The endless tower: the floors cleared, its checkpoints and the way in.
class PataDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
