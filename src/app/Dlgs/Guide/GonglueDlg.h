#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The strategy guide: five topics, each with shortcuts to the places of the hub that serve it.
class GonglueDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Handle<HubHost> hub);
};

}  // namespace app
