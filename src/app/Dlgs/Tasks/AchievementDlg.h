#pragma once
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
  /// Switches the buttons off from a claim until its answer, also on a page that is built meanwhile.
  void allowClaims();

  Handle<Layout> view_;
  Pager pager_;
  std::vector<Handle<AchievementUnit>> allItemGrids_;
};

}  // namespace app
