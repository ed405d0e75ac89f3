#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"

namespace app {

class ArmUnit2;

/// The twelve professions. The first six open their detail; the others only show their state.
class ArmListDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void listProfessions(Layout& view);
  void selectCurArm(int position);

  std::vector<Handle<ArmUnit2>> cells_;
  DlgSlot detailDlg_{*this};
};

}  // namespace app
