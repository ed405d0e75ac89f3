#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Items.h"

namespace app {

/// The quick purchase: sells one or ten of a consumable that the player lacks, for gems.
class BuyFlushSpouseItemDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int itemID);

 private:
  void showOffer(int itemID);
  void buy(const QuickBuyItem& request, int price);
  void onBuyItems(const QuickBuyItemResult& reply);
  void setBuyable(bool buyable);
  /// Opens the mall, not the mail.
  void openShopMail();

  Handle<Layout> view_;
  DlgSlot curDlg_{*this};  ///< the mall
};

}  // namespace app
