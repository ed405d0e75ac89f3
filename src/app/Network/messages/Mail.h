#pragma once
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// Mails and what is attached to them.
namespace app {

/// One mail.
struct MailInfo {
  uint32_t mailID = 0;
  std::string mailName;
  std::string content;
  std::string sendDate;  ///< ready to be shown
  int leftDay = 0;       ///< days until it goes away
  int isOpened = 0;
  int isLingqu = 0;                 ///< 1: the attachments are claimed
  std::vector<RewardItem> fujians;  ///< attachments
};

/// Replaces all mails.
struct MailList {
  static constexpr int id = 5001;
  std::vector<std::shared_ptr<MailInfo>> mailList;
};

struct MarkMailRead {
  static constexpr int id = 5006;
  uint32_t mailID = 0;
};

struct ClaimMail {
  static constexpr int id = 5003;
  using Reply = struct ClaimMailResult;
  uint32_t mailID = 0;
};

struct ClaimMailResult {
  static constexpr int id = 5004;
  GiftOutcome result{kAbsent};
  std::shared_ptr<MailInfo> mailInfo;
};

struct ClaimAllMails {
  static constexpr int id = 5007;
  using Reply = struct ClaimAllMailsResult;
};

/// MailList came before.
struct ClaimAllMailsResult {
  static constexpr int id = 5008;
  GiftOutcome result{kAbsent};
};

/// Those that are read and claimed.
struct DeleteMails {
  static constexpr int id = 5009;
  using Reply = struct DeleteMailsResult;
};

/// MailList came before.
struct DeleteMailsResult {
  static constexpr int id = 5010;
  int result = kAbsent;
};

/// Comes before the result of the claim that brought them.
struct ClaimedItems {
  static constexpr int id = 2755;
  std::vector<RewardItem> items;
};

}  // namespace app
