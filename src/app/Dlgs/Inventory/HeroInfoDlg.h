#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The hero sheet of the hub: what he wears, his attributes and what he could wear.
class HeroInfoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);
};

}  // namespace app
