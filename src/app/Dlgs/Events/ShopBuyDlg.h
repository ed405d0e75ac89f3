#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct HeiShopItem;

/// Shows one good of the black market with its price.
class ShopBuyDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `onBuy` is called if the player wants the good and can pay; it sends the request.
  void show(const HeiShopItem& goods, Callback onBuy);
};

}  // namespace app
