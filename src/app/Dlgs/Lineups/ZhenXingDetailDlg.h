#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Lineups/Lineup.h"

namespace app {

struct ZhenXingRow;

/// One formation: its effect, the cost of its next level, and the button that chooses it for a line-up.
class ZhenXingDetailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `raised` is called after an unlock or a level-up. A formation without a row or a record closes at once.
  void show(int zhenXingID, LineupKind kind, Callback raised);

 private:
  void showLevel();
  void askForNextLevel();

  Row<ZhenXingRow> row_;
  Handle<Layout> view_;
};

}  // namespace app
