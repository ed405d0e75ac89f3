#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The mall: free gifts, treasure draws, month cards and privileges.
class ShopMallDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Tab { Gifts = 1, Draws = 2, MonthCards = 3, Privileges = 4 };
  /// `bagIsFull` is called when a claim is refused for want of room; the mall closes with it.
  void show(Tab tab, Callback bagIsFull);
};

}  // namespace app
