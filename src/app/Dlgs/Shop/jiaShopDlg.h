#pragma once
#include <memory>
#include <vector>

#include "app/Common/Constants/Currency.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Network/messages/Shop.h"

namespace app {

class ShopGoodUnit;

/// The shop: goods for gold, gems and temple coins, each to be bought once. Whether the player can pay, the
/// server says.
class jiaShopDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub, Currency tab);

 private:
  bool showsTempleTab() const { return Currency(tabs_.current()) == Currency::TempleCoins; }
  void showTab();
  void createItemList();
  void AddMiaoshuText();
  /// What the player holds, and what he can pay with it.
  void showPrices();
  void DisplayGoodDetail(const std::shared_ptr<ShopGoods>& good);
  void onBought(const BuyShopGoodsResult& reply);
  void offerRefresh();
  void onRefreshed(const RefreshShopResult& reply);

  Handle<Layout> view_;
  Tabs tabs_;
  std::vector<Handle<ShopGoodUnit>> allItemGrids_;
  Handle<Node> detail_;
  DlgSlot curDlg_{*this};  ///< the question before a refresh
};

}  // namespace app
