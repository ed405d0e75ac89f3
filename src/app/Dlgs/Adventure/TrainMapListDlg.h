#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

class TrainMapUnit;
struct ClaimChestResult;

/// The training camp: its lessons and their chests.
class TrainMapListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void createTrainView(Layout& view);
  Task onCmdGetReward(ClaimChestResult reply);

  std::vector<Handle<TrainMapUnit>> allGateUnits_;
};

}  // namespace app
