#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The two conditions of a locked gate, with a tick at each that is met.
class RoomDetail : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int mapID);
};

}  // namespace app
