#include "app/Network/messages/Chat.h"
#include "practice/Server.h"

// What waits in the hub: mail, gifts, and what others say.
namespace practice {

namespace {

constexpr size_t kSignInDays = 7;
constexpr size_t kFreeGifts = 3;
constexpr uint32_t kFirstMail = 1;

void complete(Account& account, const Config&) {
  account.gifts.getAwardFlags.resize(kSignInDays);
  account.gifts.getGiftFlags.resize(kFreeGifts);
  uint32_t id = kFirstMail;
  for (auto& mail : account.mails.mailList) mail->mailID = id++;
}

void enter(Player& player) {
  player.tell(player.account->gifts);
  player.tell(player.account->mails);
}

std::string sendMail(Player& player, Words& words) {
  auto& mails = player.account->mails.mailList;
  const auto mail = std::make_shared<MailInfo>();
  mail->mailID = kFirstMail + uint32_t(mails.size());
  mail->mailName = mail->content = rest(words);
  mail->sendDate = "刚刚";
  mail->leftDay = 7;
  mails.push_back(mail);
  player.tell(player.account->mails);
  return "the player has " + std::to_string(mails.size()) + " mails";
}

std::string say(Player& player, Words& words) {
  player.tell(ChatMessage{rest(words)});
  return {};
}

std::string announce(Player& player, Words& words) {
  player.tell(Announcement{rest(words)});
  return {};
}

const Registration subject({
    .name = "hub",
    .rank = 80,
    .complete = complete,
    .enter = enter,
    .orders = {{"mail hello", "a mail comes in", toPlayer(sendMail)},
               {"say hello", "somebody writes in the chat", toPlayer(say)},
               {"announce hello", "an announcement runs over the screen", toPlayer(announce)}},
});

}  // namespace

}  // namespace practice
