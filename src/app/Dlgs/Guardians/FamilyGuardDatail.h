#pragma once
#include <cstdint>

#include "app/Dlgs/BaseDlg.h"

namespace app {

class GuardianSlot;

/// One guardian slot: its guardian, what it makes of him, and what the next level brings and costs. Here the
/// slot is raised and its guardian chosen.
class FamilyGuardDatail : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// A slot from 1 to 9.
  void show(int atrrID);

 private:
  void showLevel(const GuardianSlot& slot);
  void showValues(const GuardianSlot& slot);
  void showGuardian(const GuardianSlot& slot);

  void levelUp();
  void onLevelRose();
  void chooseGuardian();
  void SelectVahallaFinished(uint32_t onlyID);

  Handle<Layout> view_;
  int atrrID_ = 0;
  bool raising_ = false;  ///< from a request to its success
  DlgSlot curDlg_{*this};
};

}  // namespace app
