#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Asks whether to go through an exit of the maze, and shows the kind of door and its reward.
class CommonDoorDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  /// Both ids name elements of the maze; a reward without a row shows none.
  void show(int id, int rewardId, Callback onOk, Callback onCancel);
};

}  // namespace app
