#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

struct ClaimTaskResult;

/// The daily challenge: its tasks and the way in.
class TiaozhanDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);

 private:
  void onCmdFinishedTask(const ClaimTaskResult& reply);

  Handle<HubHost> hub_;
  Handle<Layout> view_;
};

}  // namespace app
