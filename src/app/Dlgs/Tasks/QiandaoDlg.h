#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Tasks.h"

namespace app {

/// The panel of events. Its only one is the sign-in of seven days, on a page behind its entry button.
class QiandaoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void showDayList(bool shown);
  void onClaimed(const ClaimSignInDayResult& reply);
  void onBack();

  Handle<Layout> view_;
  std::vector<RewardItem> GetItemList_;  ///< pushed ahead of a claim's result, and shown once
};

}  // namespace app
