#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Yes or no to the update.
class UpdateTipDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Callback onOk, Callback onCancel);
};

}  // namespace app
