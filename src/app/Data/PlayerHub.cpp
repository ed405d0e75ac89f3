/*
 * Keeps the hub's state in step with the server and answers questions about it. Full records
 * replace what was stored, while the replies to a purchase or a mail claim change stored entries
 * in place. Goods and mails are shared objects, so such a change also reaches whoever still holds
 * a pointer to them.
 */
#include "app/Data/PlayerHub.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Lists.h"
#include "app/ext/Command.h"

namespace app {

namespace {

constexpr size_t kChatKept = 100;  // nobody may ever read them

}  // namespace

void PlayerHub::updateShopInfo(const ShopRecord& shop) {
  shopInfos = shop.shopGoods;
  leftFlushNum = shop.leftFlushNum;
  shopID = shop.shopID;
}

std::vector<std::shared_ptr<ShopGoods>> PlayerHub::getShopInfoByType(int type) const {
  std::vector<std::shared_ptr<ShopGoods>> goods;
  for (const auto& [place, good] : shopInfos) {
    const auto row = config.find<ShopItemRow>(good->goodID);
    if (!row || row->type != type) continue;
    // The place is written into the shared object itself, which a const method may do because
    // const covers only the pointer. The reply to a purchase looks the goods up by this same
    // place.
    good->index = place;
    goods.push_back(good);
  }
  return goods;
}

std::shared_ptr<const MailInfo> PlayerHub::mail(uint32_t mailID) const {
  return findBy(mailList, &MailInfo::mailID, mailID);
}

void PlayerHub::setMailOpen(uint32_t mailID) {
  if (const auto mail = findBy(mailList, &MailInfo::mailID, mailID)) mail->isOpened = 1;
  command.noteChange();
}

std::optional<ChatMessage> PlayerHub::getAChatMsg() {
  if (chatMsgCache.empty()) return {};
  ChatMessage oldest = std::move(chatMsgCache.front());
  chatMsgCache.pop_front();
  return oldest;
}

bool PlayerHub::canClaimFreeGift(int gift) const {
  // Gifts count from 1 and flags from 0, so gift 3 reads `getGiftFlags[2]`. As long as the list is
  // empty, the size check refuses every gift.
  return gift >= 1 && gift <= int(getGiftFlags.size()) && getGiftFlags[gift - 1] == 0;
}

void PlayerHub::apply(const BuyShopGoodsResult& reply) {
  if (const auto good = shopInfos.get(reply.index); good && reply.result == ShopOutcome::Bought)
    good->isHasSell = 1;
}

void PlayerHub::apply(const GiftAndSignInRecord& push) {
  getSignAwardFlags = push.getAwardFlags;
  hasGetToday = push.hasGetToday;
  getGiftFlags = push.getGiftFlags;
  chouBoxNum = push.chouBoxNum;
  monthCardGetDays = push.monthCardGetDays;
  gaojiCardGetDays = push.gaojiCardGetDays;
  getAwardNumMonth = push.getAwardNumMonth;
  getAwardNumGaoji = push.getAwardNumGaoji;
}

void PlayerHub::apply(const IdleRecord& push) {
  guajibeginTime = push.beginTime;
  guajicurCapter = push.curCapter;
  quikyLeftNum = push.leftNum;
  quikyGetOrFlushFlag = push.getOrFlushFlag;
}

void PlayerHub::apply(const MailList& push) {
  mailList = push.mailList;
}

void PlayerHub::apply(const ClaimMailResult& reply) {
  // The null check has to come first, as the next line reads the ID out of `mailInfo`.
  if (reply.result != GiftOutcome::Claimed || !reply.mailInfo) return;
  const auto mail = findBy(mailList, &MailInfo::mailID, reply.mailInfo->mailID);
  if (!mail) return;
  mail->isOpened = 1;
  mail->isLingqu = reply.mailInfo->isLingqu;
}

void PlayerHub::apply(const ClaimAllMailsResult& reply) {
  if (reply.result != GiftOutcome::Claimed) return;
  for (const auto& mail : mailList) mail->isOpened = mail->isLingqu = 1;
}

void PlayerHub::apply(const ChatMessage& push) {
  chatMsgCache.push_back(push);
  // One message came in, so dropping one is enough: the 101st pushes out the oldest and 100
  // remain.
  if (chatMsgCache.size() > kChatKept) chatMsgCache.pop_front();
}

void PlayerHub::apply(const MonsterNotes& reply) {
  // Kinds that the reply does not name keep their old value.
  for (const auto& [kind, seen] : reply.monsterNotes) monsterNotes.set(kind, seen);
}

}  // namespace app
