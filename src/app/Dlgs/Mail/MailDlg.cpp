#include "app/Dlgs/Mail/MailDlg.h"

#include "app/Base/Ask.h"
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

constexpr int kNoRoom = 2;

}  // namespace

void MailDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/youjianUI1.json");
  popIn(*view_);
  buildList();

  listen<ClaimedItems>([this](const ClaimedItems& push) { claimedItems_ = push.items; });
  listen<ClaimMailResult>([this](const ClaimMailResult& reply) { onClaimed(reply); });
  listen<ClaimAllMailsResult>([this](const ClaimAllMailsResult& reply) { onAllClaimed(reply); });
  listen<DeleteMailsResult>([this](const DeleteMailsResult& reply) {
    if (reply.result == 0) buildList();
  });
  view_->button("linqu").onClick([] { ask(ClaimAllMails{}); });
  view_->button("shanchu").onClick([] { ask(DeleteMails{}); });
  backOn(view_->button("fanhui"));
}

void MailDlg::buildList() {
  auto& mails = playerdata.mailList;
  std::ranges::stable_sort(mails, {}, &MailInfo::isOpened);
  view_->widget("kong").setVisible(mails.empty());
  ListView& list = view_->list("rongqi");
  list.clear();
  rows_.clear();
  for (const auto& mail : mails) {
    mailUnit& row = list.addCell<mailUnit>(mail);
    row.onTap([this, mail] { OpenMailDetail(*mail); });
    rows_.push_back(row);
  }
}

mailUnit* MailDlg::rowOf(uint32_t mailID) {
  const auto row = std::ranges::find(rows_, mailID, [](const auto& unit) { return unit->mail().mailID; });
  return row == rows_.end() ? nullptr : row->get();
}

void MailDlg::OpenMailDetail(const MailInfo& mail) {
  const uint32_t id = mail.mailID;
  playerdata.setMailOpen(id);
  const auto read = [this, id] {
    markOpened(id);
    client.sendMsg(MarkMailRead{id});
  };
  const auto claim = [this, id, read] {
    if (!ask(ClaimMail{id})) return read();
    markOpened(id);
  };
  curDlg_.open<MailDetailDlg>(Shade::None, mail, read, claim);
}

/// After a push of the list, the row and the player have different records of the mail.
void MailDlg::markOpened(uint32_t mailID) {
  if (mailUnit* row = rowOf(mailID)) row->UpdateOpenFlag(1);
  playerdata.setMailOpen(mailID);
}

void MailDlg::onClaimed(const ClaimMailResult& reply) {
  if (!presentClaim(reply.result) || !reply.mailInfo) return;
  if (mailUnit* row = rowOf(reply.mailInfo->mailID)) row->UpdateInfo(*reply.mailInfo);
  playerdata.setMailOpen(reply.mailInfo->mailID);
}

void MailDlg::onAllClaimed(const ClaimAllMailsResult& reply) {
  if (!presentClaim(reply.result)) return;
  for (const auto& row : rows_) {
    row->UpdateGetFlag(1);
    row->UpdateOpenFlag(1);
  }
}

bool MailDlg::presentClaim(int result) {
  if (result == kNoRoom) toast.tip(TipKey::PackFull);
  if (result == 0 && !claimedItems_.empty()) DisMijingItems(std::exchange(claimedItems_, {}), *this);
  return result == 0;
}

}  // namespace app
