#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The reward of the player's place on the ladder, and that of the next better tier.
class VahallaJiangDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
