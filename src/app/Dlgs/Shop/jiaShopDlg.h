#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The shop: goods for gold, gems and temple coins.
class jiaShopDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Tab { Gold = 1, Gems = 2, TempleCoins = 3 };
  void show(Handle<HubHost> hub, Tab tab);
};

}  // namespace app
