#pragma once
#include <deque>
#include <memory>
#include <optional>
#include <vector>

#include "app/Network/messages/Chat.h"
#include "app/Network/messages/Idle.h"
#include "app/Network/messages/Mail.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Shop.h"

namespace app {

/// What waits for the player in the hub: the shop, gifts and cards, idle play, mail, chat, the bestiary. A
/// part of `playerdata`.
class PlayerHub {
 public:
  OrderedMap<int, std::shared_ptr<ShopGoods>> shopInfos;  ///< by place, from 1
  int leftFlushNum = 0;
  int shopID = 0;

  std::vector<int> getSignAwardFlags;  ///< the seven days of the sign-in
  int hasGetToday = 0;
  std::vector<int> getGiftFlags;  ///< free gifts of the day, the week and the month, 0: not yet claimed
  int chouBoxNum = 0;             ///< draws that count towards the bonus chest
  int monthCardGetDays = -1;      ///< below 0: no month card
  int gaojiCardGetDays = -1;      ///< below 0: no premium card
  int getAwardNumMonth = 0;
  int getAwardNumGaoji = 0;

  std::optional<int64_t> guajibeginTime;  ///< none before the server has told of idle play
  int guajicurCapter = 0;                 ///< the chapter in which the hero idles
  int quikyLeftNum = 0;
  int quikyGetOrFlushFlag = 0;  ///< 0: the next quick use is free

  std::vector<std::shared_ptr<MailInfo>> mailList;
  std::deque<ChatMessage> chatMsgCache;  ///< what `getAChatMsg` has not handed out yet
  OrderedMap<int, int> monsterNotes;     ///< by `ID2` of the monster row; 0: not looked at yet

  void updateShopInfo(const ShopRecord& shop);
  /// The goods of one type; each knows its place in the shop.
  std::vector<std::shared_ptr<ShopGoods>> getShopInfoByType(int type) const;

  /// `gift`: 1 of the day, 2 of the week, 3 of the month.
  bool canClaimFreeGift(int gift) const;

  /// Null once it has gone.
  std::shared_ptr<const MailInfo> mail(uint32_t mailID) const;
  void setMailOpen(uint32_t mailID);
  /// Takes the oldest message that nobody has read.
  std::optional<ChatMessage> getAChatMsg();

  void apply(const ShopRecord& reply) { updateShopInfo(reply); }
  void apply(const BuyShopGoodsResult& reply);
  void apply(const GiftAndSignInRecord& push);
  void apply(const IdleRecord& push);
  void apply(const MailList& push);
  void apply(const ClaimMailResult& reply);
  void apply(const ClaimAllMailsResult& reply);
  void apply(const ChatMessage& push);
  void apply(const MonsterNotes& reply);
};

}  // namespace app
