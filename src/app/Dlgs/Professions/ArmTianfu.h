#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

class ArmData;

/// Asks before a star that opens a skill. The price that it shows is the one of the profession's own row, and
/// it does not check whether the player can pay.
class ArmTianfu : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const ArmData& profession, int skillID, Callback onOk, Callback onCancel = {});
};

}  // namespace app
