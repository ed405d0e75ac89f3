/*
 * Gathers the rewards of a claim through chained calls and turns them into goods, which are
 * granted together or, failing that, one by one.
 */
#include "practice/Prizes.h"

#include "app/Common/Constants/ItemIds.h"

namespace practice {

Prizes& Prizes::gold(int num) {
  return add({ItemId::Gold, num});
}

Prizes& Prizes::gems(int num) {
  return add({ItemId::Gems, num});
}

Prizes& Prizes::item(const Reward& cell) {
  return add({cell.id, cell.num});
}

Prizes& Prizes::shards(const Reward& cell) {
  return add({.itemID = cell.id, .itemNum = cell.num, .equipLevel = kShardsLevel});
}

Prizes& Prizes::add(const RewardItem& reward) {
  if (reward.itemID > 0 && reward.itemNum > 0) list_.push_back(reward);
  return *this;
}

Goods Prizes::goods() const {
  Goods goods;
  for (const RewardItem& reward : list_) goods.push_back(amountOf(reward));
  return goods;
}

bool give(Player& player, const Prizes& prizes) {
  const Goods goods = prizes.goods();
  // Checked for the whole list before anything is granted, so a refusal leaves the player with
  // nothing half given.
  if (!fits(player, goods)) return false;
  grant(player, goods);
  return true;
}

void giveOrMail(Player& player, const Prizes& prizes) {
  if (give(player, prizes)) return;
  PrizesLeftOver left;
  // Tried singly, in list order, so one bulky prize does not hold back the others.
  for (const RewardItem& reward : prizes.list())
    if (!give(player, Prizes().add(reward))) left.list.push_back(reward);
  player.publish(left);
}

}  // namespace practice
