#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The daily challenge: its tasks and the way in.
class TiaozhanDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);
};

}  // namespace app
