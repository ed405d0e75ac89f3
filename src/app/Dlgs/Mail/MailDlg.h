#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Mail.h"

namespace app {

class mailUnit;

/// The mailbox: unopened mails first, and buttons that claim or delete in bulk.
class MailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void buildList();
  /// Nothing if the mail is not listed.
  mailUnit* rowOf(uint32_t mailID);

  void OpenMailDetail(const MailInfo& mail);
  void markOpened(uint32_t mailID);

  void onClaimed(const ClaimMailResult& reply);
  void onAllClaimed(const ClaimAllMailsResult& reply);
  /// Shows the rewards or the refusal, and answers whether the claim has succeeded.
  bool presentClaim(int result);

  Handle<Layout> view_;
  std::vector<Handle<mailUnit>> rows_;
  DlgSlot curDlg_{*this};
  std::vector<RewardItem> claimedItems_;  ///< pushed ahead of a claim's result, and shown once
};

}  // namespace app
