#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Asks whether to go on from a stored record or to go back.
class CommonTishiDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Callback onOk, Callback onCancel);
};

}  // namespace app
