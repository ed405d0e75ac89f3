#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The trial temple: the cards that it lends, the tries left and the way in.
class Shendian2Dlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);
};

}  // namespace app
