#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The text box of the tutorial: one page for each row of the text table.
class YindaoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  /// `callfuncOK` is called when the last page is confirmed.
  void show(Wholes textIDs, Callback callfuncOK);

 private:
  void showPage(Layout& view, int page);

  Wholes textIDs_;
  int index_ = 0;  ///< the page, from 1
};

}  // namespace app
