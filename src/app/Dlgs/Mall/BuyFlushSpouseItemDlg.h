#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The quick purchase: sells one or ten of a consumable that the player lacks, for gems.
class BuyFlushSpouseItemDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `updateFlushItemNum` is called after a purchase, when the warehouse holds the items.
  void show(int itemID, Callback updateFlushItemNum);
};

}  // namespace app
