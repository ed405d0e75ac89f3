#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The family hall with its nine guardians.
class FamilyHallDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);
};

}  // namespace app
