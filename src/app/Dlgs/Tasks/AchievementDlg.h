#pragma once
#include <optional>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Network/messages/Tasks.h"

namespace app {

class AchievementUnit;

/// The achievements and the rewards of their tiers, five to a page.
class AchievementDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void buildPage();
  /// No getter: sends the claim of the row's reward.
  void getAward(const AchievementUnit& row);
  void onClaimed(const ClaimAchievementResult& reply);
  void SetAllLiquState(bool enabled);

  Handle<Layout> view_;
  Pager pager_;
  std::vector<Handle<AchievementUnit>> allItemGrids_;
  std::optional<RewardItem> pending_;  ///< of a claim that waits for its answer
};

}  // namespace app
