#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "platform/scene/Task.h"

namespace app {

class TrainMapUnit;
struct ClaimChestResult;

/// The training camp: its lessons and their chests.
class TrainMapListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);

 private:
  void createTrainView(Layout& view);
  Task onCmdGetReward(ClaimChestResult reply);

  Handle<HubHost> hub_;
  std::vector<Handle<TrainMapUnit>> allGateUnits_;
};

}  // namespace app
