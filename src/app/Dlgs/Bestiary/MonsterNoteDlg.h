#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The bestiary.
class MonsterNoteDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
