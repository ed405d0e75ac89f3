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

  /// A formation without a row or a record closes at once.
  void show(int zhenXingID, LineupKind kind);

 private:
  void showLevel();

  Row<ZhenXingRow> row_;
  Handle<Layout> view_;
  bool raising_ = false;  ///< from a request to its success
};

}  // namespace app
