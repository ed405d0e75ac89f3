#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The achievements and the rewards of their steps.
class AchievementDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
