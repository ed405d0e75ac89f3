#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Founds the family: its name, badge and first hero. It ends by starting the tutorial's run.
class CreateFirstHeroDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
