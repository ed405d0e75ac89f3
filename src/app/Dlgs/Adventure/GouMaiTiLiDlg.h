#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Asks whether to buy stamina, with the price and the purchases left today.
class GouMaiTiLiDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `buy` is called also when no purchase is left: the server refuses it.
  void show(Callback buy);
};

}  // namespace app
