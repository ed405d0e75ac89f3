/*
 * Sells random prizes one or ten at a time and counts the draws towards a bonus box. A draw
 * request goes through price, dice, room and payment in that order, and the goods are granted only
 * when all of it has succeeded. The two handlers share `chouBoxNum` in the account's gifts: draws
 * raise it, and claiming the box lowers it.
 */
#include <span>

#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"
#include "practice/run/Dice.h"

// The mall's treasure draws, and the bonus box that they fill.
namespace practice {

namespace {

/// What a draw may give, each as likely as the others.
constexpr RewardItem kPrizes[] = {
    {ItemId::Gold, 2000},
    {ItemId::Gems, 50},
    {ItemId::StarStone, 3},
    {ItemId::Revive, 1},
    {ItemId::Refresh, 3},
    {1002, 5},
    {1003, 2},
    {1102, 3},
    {1103, 1},
    {1303, 1},
    {21131, 1, 1},
    {22142, 1, 1},
    {1, 5, -1},
    {3, 5, -1},
    {4, 3, -1},
    {5, 3, -1},
};

// Kept with the account through `own`, so the dice carry on from one request to the next.
struct Luck {
  run::Dice dice;
};

void onDraw(Player& player, const DrawTreasure& request) {
  using enum DrawOutcome;
  Account& account = *player.account;
  const auto row = player.sheets().find<ChouBoxRow>(request.kind);
  if (!row) return player.tell(DrawTreasureResult{NoSuchDraw});
  // The kind encodes both currency and size: 1 and 2 cost tokens, higher kinds gems, and even
  // kinds draw ten times. Kind 2 is therefore ten draws for tokens.
  const bool forTokens = request.kind <= 2;
  const int count = request.kind % 2 == 0 ? 10 : 1;
  const bool discounted = count > 1 && account.hasPrivilege(PrivilegeId::DrawDiscount);
  // `jiage` is the price of the whole batch, not of one draw. Multiplying before dividing keeps
  // the percentage in whole numbers, rounded down: at 90 percent, 55 would become 49.
  const int price = row->jiage * (discounted ? kDrawDiscountPercent : 100) / 100;

  Prizes prizes;
  for (int draw = 0; draw < count; ++draw) prizes.add(account.own<Luck>().dice.pick(std::span(kPrizes)));
  // Room is checked before payment because nothing here gives the price back.
  if (account.warehouse.bagIsFull || !fits(player, prizes.goods()))
    return player.tell(DrawTreasureResult{NoRoom});
  if (!pay(player, {forTokens ? item(ItemId::DrawToken, price) : gems(price)}))
    return player.tell(DrawTreasureResult{forTokens ? LacksTokens : LacksGems});
  grant(player, prizes.goods());
  // Counts single draws, not requests, so a batch of ten adds 10.
  account.gifts.chouBoxNum += count;
  player.tell(account.gifts);
  player.publish(TreasureDrawn{count});
  player.tell(DrawTreasureResult{Drawn, prizes.list()});
}

void onClaimBonusBox(Player& player, const ClaimBonusBox&) {
  GiftAndSignInRecord& gifts = player.account->gifts;
  if (gifts.chouBoxNum < kDrawsForBonusBox) return player.tell(ClaimBonusBoxResult{GiftOutcome::Refused});
  const Prizes box = Prizes().item({1304, 1}).item({ItemId::DrawToken, 3}).shards({6, 10});
  // The box is handed over before the counter goes down, so a full warehouse costs the player no
  // draws.
  if (!give(player, box)) return player.tell(ClaimBonusBoxResult{GiftOutcome::NoRoom});
  // Subtracting instead of clearing lets surplus draws count towards the next box.
  gifts.chouBoxNum -= kDrawsForBonusBox;
  player.tell(gifts);
  player.tell(ClaimBonusBoxResult{GiftOutcome::Claimed, box.list()});
}

std::string setDraws(Player& player, Words& words) {
  player.account->gifts.chouBoxNum = number(words, kDrawsForBonusBox);
  player.tell(player.account->gifts);
  return {};
}

const Registration subject({
    .name = "draws",
    .answers = {answer(onDraw), answer(onClaimBonusBox)},
    .orders = {{"draws 30", "so many draws count towards the bonus box", toPlayer(setDraws)}},
});

}  // namespace

}  // namespace practice
