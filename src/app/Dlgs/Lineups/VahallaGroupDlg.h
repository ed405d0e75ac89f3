#pragma once
#include "app/Dlgs/Lineups/LineupDlg.h"

namespace app {

/// Edits the defence line-up, which other players fight when they challenge this one.
class VahallaGroupDlg : public LineupDlg {
 public:
  using LineupDlg::LineupDlg;

  void show();
};

}  // namespace app
