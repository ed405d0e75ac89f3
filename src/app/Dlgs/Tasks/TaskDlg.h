#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// Daily and main tasks, their chests and the trial track. It leaves through `TtyOpenStudy` of the hub.
class TaskDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Tab { Daily = 1, Main = 2, TrialTrack = 3 };
  void show(Handle<HubHost> hub, Tab tab);
};

}  // namespace app
