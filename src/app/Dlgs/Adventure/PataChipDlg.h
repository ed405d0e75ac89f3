#pragma once
#include <functional>
#include <vector>

#include "app/Dlgs/Adventure/PataChipUint.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Controls/Selection.h"

namespace app {

/// Lets the player choose the checkpoint from which a run in the tower starts.
class PataChipDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `start` gets the chosen record, or 0 if none was tapped.
  void show(std::function<void(int record)> start);

 private:
  void showPage();
  void onClickUi(PataChipUint& cell, int record);

  Handle<Layout> view_;
  Pager pager_;
  std::vector<int> records_;
  int chosen_ = 0;  ///< outlasts a page turn, which its cell does not
  Selection<PataChipUint, &PataChipUint::setChosen> chosenCell_;
};

}  // namespace app
