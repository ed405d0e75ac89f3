#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/SuccessionHost.h"

namespace app {

/// The choice of a spouse. It ends by handing over to `OpenNewYinglingDlg`.
class SpouseMatingDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<SuccessionHost> succession);
};

}  // namespace app
