#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// A monster's page of the bestiary: its kind, how hard it hits, how much it stands, and its skills.
class MonsterTipsDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Closes at once for an id without a row.
  void show(int monsterID);
};

}  // namespace app
