#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// What the current hero has of his profession: its growth, and all its skills with their levels or locks.
class ArmInfo1Dlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Closes at once if the player has no record of the profession.
  void show();
};

}  // namespace app
