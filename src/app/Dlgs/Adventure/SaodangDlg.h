#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

struct SweepGateResult;

/// Takes the rewards of a cleared gate without playing it, once or five times. It stays open for more.
class SaodangDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `swept` is called after each sweep that has cost stamina.
  void show(int mapID, Handle<HubHost> hub, Callback swept);

 private:
  void setButtonsEnabled(bool enabled);
  void onCmdSweep(const SweepGateResult& reply);

  Handle<Layout> view_;
  Handle<HubHost> hub_;
  Callback swept_;
};

}  // namespace app
