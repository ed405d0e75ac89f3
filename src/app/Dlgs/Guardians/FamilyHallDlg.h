#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The family hall: what the guardians give the current hero, and the way to them.
class FamilyHallDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Mode {
    Hub = 1,
    Run = 2,  ///< only the numbers; no screen opens it in this mode
  };

  void show(Mode mode = Mode::Hub);

 private:
  void showBonuses();
  void onShouhuBtn();

  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
