#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The roster of the hall of heroes.
class VahallaListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);
};

}  // namespace app
