#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Lineups/Lineup.h"

namespace app {

/// The six formations with their levels and locks. The one chosen in its detail serves the given line-up.
class ZhenXingDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(LineupKind kind);

 private:
  DlgSlot detail_{*this};
};

}  // namespace app
