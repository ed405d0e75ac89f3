#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/RunHost.h"

namespace app {

/// The pack of a run, with what the hero wears. It stays open while it holds more than it may.
class MazeePacketDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Handle<RunHost> host);
};

}  // namespace app
