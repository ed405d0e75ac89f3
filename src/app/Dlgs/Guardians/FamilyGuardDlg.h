#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

class GuardianSlot;
struct DrawStarStoneResult;

/// The nine guardian slots at a glance. Star stones are spent here for their pieces, and the server can be
/// asked to fill all slots; a tap on one opens its detail.
class FamilyGuardDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  /// Shows the numbers of one slot.
  void UpdateTheLand(const GuardianSlot& slot);

  void drawPieces();
  void onDrawResult(const DrawStarStoneResult& reply);

  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
