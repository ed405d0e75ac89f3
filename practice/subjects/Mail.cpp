/*
 * Holds the player's letters, hands out their attachments and lets them expire. New mail comes
 * through deliver, whether from an order or from PrizesLeftOver, and gets the next id from the
 * account's Postmark. Two flags steer the rest: isOpened for read and isLingqu for attachments
 * taken. Claiming one mail or all of them goes through claim, which sets both flags once the
 * prizes have been given.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Data/Lists.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"

// The mailbox.
namespace practice {

namespace {

using Mails = std::vector<std::shared_ptr<MailInfo>>;

// Days before a new mail disappears.
constexpr int kDaysKept = 7;

/// An id is never used twice.
struct Postmark {
  uint32_t last = 0;
};

Mails& mailsOf(Player& player) {
  return player.account->mails.mailList;
}

void complete(Account& account, const Config&) {
  // Numbers the mails afresh, replacing any ids in the file. The counter is raised before use, so
  // ids start at 1, and deliver carries on from the last one.
  for (auto& mail : account.mails.mailList) mail->mailID = ++account.own<Postmark>().last;
}

void tellMails(Player& player) {
  player.tell(player.account->mails);
}

void onDayPassed(Player& player, const DayPassed&) {
  // A mail with leftDay 1 drops to 0 and is removed on the same day, with any attachments nobody
  // claimed.
  for (auto& mail : mailsOf(player)) --mail->leftDay;
  std::erase_if(mailsOf(player), [](const auto& mail) { return mail->leftDay <= 0; });
  tellMails(player);
}

void onRead(Player& player, const MarkMailRead& request) {
  // An unknown id is ignored, and no reply is sent in either case.
  if (const auto mail = findBy(mailsOf(player), &MailInfo::mailID, request.mailID)) mail->isOpened = 1;
}

/// All of these mails, or none.
GiftOutcome claim(Player& player, const Mails& mails) {
  // Attachments of all unclaimed mails are gathered first, so that a single give decides over them
  // together. If it fails, no mail has been marked yet and the claim can be repeated.
  Prizes prizes;
  for (const auto& mail : mails) {
    if (mail->isLingqu != 0) continue;
    for (const RewardItem& attachment : mail->fujians) prizes.add(attachment);
  }
  if (prizes.list().empty()) return GiftOutcome::Refused;
  if (!give(player, prizes)) return GiftOutcome::NoRoom;
  // Letters without attachments keep their flags here; only mails that had something to give
  // become read and claimed.
  for (const auto& mail : mails)
    if (!mail->fujians.empty()) mail->isOpened = mail->isLingqu = 1;
  player.tell(ClaimedItems{prizes.list()});
  return GiftOutcome::Claimed;
}

/// A refused claim still counts as reading.
void onClaim(Player& player, const ClaimMail& request) {
  const auto mail = findBy(mailsOf(player), &MailInfo::mailID, request.mailID);
  // The reply carries a mail in any case, so an unknown id gets an empty one.
  if (!mail) return player.tell(ClaimMailResult{GiftOutcome::Refused, std::make_shared<MailInfo>()});
  mail->isOpened = 1;
  // The reply holds the same mail object that claim marks, so it shows the flags as they are after
  // the claim.
  player.tell(ClaimMailResult{claim(player, {mail}), mail});
}

void onClaimAll(Player& player, const ClaimAllMails&) {
  const GiftOutcome outcome = claim(player, mailsOf(player));
  player.tell(ClaimAllMailsResult{outcome});
  // The client now takes all of them for read, also the letters without attachments.
  if (outcome == GiftOutcome::Claimed) tellMails(player);
}

void onDelete(Player& player, const DeleteMails&) {
  std::erase_if(mailsOf(player), [](const auto& mail) {
    // An unread mail stays, and so does a read one whose attachments are still waiting.
    return mail->isOpened != 0 && (mail->isLingqu != 0 || mail->fujians.empty());
  });
  tellMails(player);
  player.tell(DeleteMailsResult{0});
}

std::string deliver(Player& player, const std::string& text, std::vector<RewardItem> attachments) {
  // The text serves as both title and content.
  mailsOf(player).push_back(
      std::make_shared<MailInfo>(MailInfo{.mailID = ++player.account->own<Postmark>().last,
                                          .mailName = text,
                                          .content = text,
                                          .sendDate = "刚刚",
                                          .leftDay = kDaysKept,
                                          .fujians = std::move(attachments)}));
  tellMails(player);
  return "the player has " + std::to_string(mailsOf(player).size()) + " mails";
}

void onPrizesLeftOver(Player& player, const PrizesLeftOver& prizes) {
  deliver(player, "仓库放不下的奖励", prizes.list);
}

std::string sendText(Player& player, Words& words) {
  return deliver(player, rest(words), {});
}

std::string sendItems(Player& player, Words& words) {
  std::vector<RewardItem> attachments;
  // Reads pairs of item and count: "attach 1001 5 2 60" attaches 5 of item 1001 and 60 of item 2.
  // A missing last count means 1. One unknown item stops the order before anything is sent,
  // including the pairs already read.
  for (int itemID; words >> itemID;) {
    if (!player.sheets().find<ItemRow>(itemID)) return "there is no item " + std::to_string(itemID);
    attachments.push_back({itemID, number(words, 1)});
  }
  return deliver(player, "一份礼物", std::move(attachments));
}

const Registration subject({
    .name = "mail",
    .rank = 81,
    .complete = complete,
    .enter = tellMails,
    .answers = {answer(onRead), answer(onClaim), answer(onClaimAll), answer(onDelete)},
    .hears = {hear(onDayPassed), hear(onPrizesLeftOver)},
    .orders = {{"mail hello", "a mail comes in", toPlayer(sendText)},
               {"attach 1001 5 2 60", "a mail comes in with so many of each item", toPlayer(sendItems)}},
});

}  // namespace

}  // namespace practice
