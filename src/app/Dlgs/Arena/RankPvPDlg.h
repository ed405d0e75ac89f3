#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Network/messages/Arena.h"

namespace app {

/// The ladder of the arena, from which its other screens are opened.
class RankPvPDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void shuaxin();
  void onLadder(const HallRanks& reply);
  void showPage();
  void showOwnRow(const HallRankInfo& own);
  void showRewardHint();
  void openRewards();
  void onTiaozhanBtn();

  Handle<Layout> view_;
  HallRanks rankInfos_;  ///< the last that has come
  Pager pager_;
  bool matchingDue_ = false;  ///< after a fight, the opponents open by themselves once the ladder has come
};

}  // namespace app
