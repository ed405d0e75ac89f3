#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Mail.h"

namespace app {

/// The mailbox: unopened mails first, and buttons that claim or delete in bulk.
class MailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void showMails(std::vector<int> ids);
  void OpenMailDetail(uint32_t id);
  /// Shows the rewards or the refusal.
  void presentClaim(GiftOutcome outcome);

  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
  std::vector<RewardItem> claimedItems_;  ///< pushed ahead of a claim's result, and shown once
};

}  // namespace app
