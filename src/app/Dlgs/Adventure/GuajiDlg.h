#pragma once
#include <vector>

#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Idle.h"

namespace app {

class ItemGrid;

/// The idle rewards: the time that has accrued, counting on, a preview of what it brings, and the claim.
class GuajiDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void showRates();
  void onCmdHaveTime(const IdleTime& reply);
  void setTime(int haveTime);
  void tick();
  void buildPreview();
  void onCmdClaim(const ClaimIdleRewardsResult& reply);

  Handle<Layout> view_;
  Row<CapterRow> chapter_;  ///< without it there are no rates, no cap and no preview
  int haveTime_ = 0;        ///< seconds
  Running ticker_;
  std::vector<RewardItem> preview_;
  std::vector<Handle<ItemGrid>> cells_;  ///< one for each entry of the preview
};

}  // namespace app
