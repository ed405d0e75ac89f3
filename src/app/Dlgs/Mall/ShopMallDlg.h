#pragma once
#include <string_view>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"

namespace app {

class MallDraws;
struct ClaimFreeGiftResult;
struct RewardItem;

/// The mall: free gifts, month cards, treasure draws and privileges. Each tab is a part of its own; this is
/// their frame, with the money bar and the tab bar.
class ShopMallDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// In the order of the tab bar.
  enum class Tab { Gifts = 1, MonthCards, Draws, Privileges };
  /// Which pop-up shows what was won: the hub's, or the plain one.
  enum class Popup { Full, Plain };
  /// When a draw is refused for want of room, the mall goes and calls `bagIsFull` instead of `onClosed`.
  void show(Tab tab, Callback bagIsFull, Popup popup = Popup::Full);

  // ---- For the tabs
  void setTabState(Tab tab) { tabs_.select(int(tab)); }
  void showRewards(const std::vector<RewardItem>& rewards, std::string_view caption = {});
  void leaveForFullBag();

 private:
  void onTabChosen(Tab tab);
  void onGift(const ClaimFreeGiftResult& reply);

  Handle<Layout> body_;
  Tabs tabs_;
  Handle<MallDraws> draws_;
  Callback bagIsFull_;
  Popup popup_ = Popup::Full;
};

}  // namespace app
