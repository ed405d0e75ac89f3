#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The profession of the current hero: its growth and its skills.
class ArmInfo1Dlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  // Not built yet.
  void show() { close(); }
};

}  // namespace app
