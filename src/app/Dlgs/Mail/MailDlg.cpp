/*
 * Lists the mails of playerdata, opens one in curDlg_, and turns the buttons into requests. A
 * claim comes back in two steps: the ClaimedItems push stores the rewards, and the reply then lets
 * presentClaim show them. Single and bulk claims share this path.
 */
#include "app/Dlgs/Mail/MailDlg.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Mail/MailDetailDlg.h"
#include "app/Dlgs/Mail/mailUnit.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

std::vector<int> mailIDs() {
  std::vector<int> ids;
  for (const auto& mail : playerdata.mailList) ids.push_back(int(mail->mailID));
  return ids;
}

}  // namespace

void MailDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/youjianUI1.json");
  popIn(*view_);
  // Follows the ids alone, so opening a mail doesn't sort the list again.
  follow(*this, mailIDs, [this](const std::vector<int>& ids) { showMails(ids); });

  listen<ClaimedItems>([this](const ClaimedItems& push) { claimedItems_ = push.items; });
  onAnswer<ClaimMail>([this](const auto&, const auto& reply) { presentClaim(reply.result); });
  onAnswer<ClaimAllMails>([this](const auto&, const auto& reply) { presentClaim(reply.result); });
  view_->button("linqu").onClick([] { ask(ClaimAllMails{}); });
  view_->button("shanchu").onClick([] { ask(DeleteMails{}); });
  backOn(view_->button("fanhui"));
}

/// Unopened ones first. Reading one moves no row.
void MailDlg::showMails(std::vector<int> ids) {
  // Stable, so that mails keep the order of mailList within both groups.
  std::ranges::stable_partition(ids, [](int id) { return playerdata.mail(id)->isOpened == 0; });
  ListView& list = view_->list("rongqi");
  list.showCells(ids, [&](int id) -> Node& {
    return list.addCell<mailUnit>(*playerdata.mail(id)).onTap([this, id] { OpenMailDetail(id); });
  });
  view_->widget("kong").setVisible(ids.empty());
}

void MailDlg::OpenMailDetail(uint32_t id) {
  const auto mail = playerdata.mail(id);
  if (!mail) return;
  // Marked here at once, while MarkMailRead goes out only after the player has answered the
  // detail.
  playerdata.setMailOpen(id);
  const auto read = [id] { client.sendMsg(MarkMailRead{id}); };
  const auto claim = [id, read] {
    // If ask turns the claim down, the mail is still reported as read.
    if (!ask(ClaimMail{id})) read();
  };
  curDlg_.open<MailDetailDlg>(Shade::None, *mail, read, claim);
}

void MailDlg::presentClaim(GiftOutcome outcome) {
  if (outcome == GiftOutcome::NoRoom) toast.tip(TipKey::PackFull);
  // The exchange empties claimedItems_ as it hands the rewards over, so a later reply cannot show
  // them again.
  if (outcome == GiftOutcome::Claimed && !claimedItems_.empty())
    DisMijingItems(std::exchange(claimedItems_, {}), *this);
}

}  // namespace app
