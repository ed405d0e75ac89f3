#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

struct SweepGateResult;

/// Takes the rewards of a cleared gate without playing it, once or five times. It stays open for more.
class SaodangDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int mapID, Handle<HubHost> hub);

 private:
  void onCmdSweep(const SweepGateResult& reply);

  Handle<Layout> view_;
  Handle<HubHost> hub_;
};

}  // namespace app
