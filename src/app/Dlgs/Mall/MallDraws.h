#pragma once
#include "app/Base/Screen.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Mall/DrawResults.h"
#include "app/Network/messages/Mall.h"

namespace app {

class ShopMallDlg;

/// The mall's treasure draws, for tokens or gems, and the bonus box that they fill.
class MallDraws : public Screen<Node> {
 public:
  MallDraws(ShopMallDlg& mall, Widget& body);

  /// Any change of the mall's tab dismisses the result that is shown.
  void onTabChanged(bool chosen);

 private:
  void showPage();
  void showPrices(bool discounted);
  void UpdateChouNum(int draws);
  void onDrawn(const DrawTreasureResult& reply);
  void offerGifts();
  void onBonusBox(const ClaimBonusBoxResult& reply);

  ShopMallDlg& mall_;
  Widget& body_;
  Tabs tabs_;
  DrawResults results_;
  DlgSlot prompt_{*this};
  bool chosen_ = false;
};

}  // namespace app
