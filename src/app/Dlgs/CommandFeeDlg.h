#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Asks before something is bought with gems. Whether the player can pay, the server says.
class CommandFeeDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Type {
    BuyGold = 4,      ///< at the fixed price
    RefreshShop = 7,  ///< at a given price
    Plain = 8,        ///< without one
  };
  void show(Type type, int textID, Callback onOk, Callback onCancel, int price = 0);
};

}  // namespace app
