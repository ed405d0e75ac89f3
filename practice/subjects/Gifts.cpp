/*
 * Hands out free gifts, the daily gems of month cards and the first top-up gift. What can be
 * claimed is held as flags and counters in the account; claims use them up, and `onDayPassed`
 * renews those of gifts and cards. Where goods need room, the flag is set only after `give` has
 * succeeded.
 */
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"

// The mall's free gifts and month cards, and the gift for the first top-up. The mall's layout pictures what
// the gifts and cards hold.
namespace practice {

namespace {

constexpr int kCardDays = 30;
constexpr int kFirstGiftRow = 100;

/// The free gifts by their ids, from 1, and after how many days each comes again.
constexpr struct FreeGift {
  int days;
  int gold, gems, itemID, items;
} kFreeGifts[] = {
    {1, 500, 10, ItemId::Refresh, 1},
    {7, 2000, 50, ItemId::DrawToken, 1},
    {30, 5000, 150, ItemId::DrawToken, 3},
};

/// The month cards by their ids, from 1.
constexpr struct Card {
  // Members of the record, so that the same code serves both cards. `daysUsed` is negative while
  // the card isn't running; `claims` is 1 while today's gems are waiting.
  int GiftAndSignInRecord::* daysUsed;
  int GiftAndSignInRecord::* claims;
  int gemsADay;
} kCards[] = {
    {&GiftAndSignInRecord::monthCardGetDays, &GiftAndSignInRecord::getAwardNumMonth, 50},
    {&GiftAndSignInRecord::gaojiCardGetDays, &GiftAndSignInRecord::getAwardNumGaoji, 120},
};

// Counts the days of this account, and so sets the rhythm in which its free gifts return.
struct Calendar {
  int day = 0;
};

const Card* findCard(int id) {
  // Ids start at 1 and the array at 0, so id 2 is `kCards[1]`. Other ids, 0 and negative ones
  // among them, give null.
  return id >= 1 && id <= std::ssize(kCards) ? &kCards[id - 1] : nullptr;
}

void onClaimGift(Player& player, const ClaimFreeGift& request) {
  GiftAndSignInRecord& gifts = player.account->gifts;
  // The range tests must come first, since the flag is indexed with the id. A flag other than 0
  // means that the gift has been taken.
  if (request.giftID < 1 || request.giftID > std::ssize(kFreeGifts) || gifts.getGiftFlags[request.giftID - 1])
    return player.tell(ClaimFreeGiftResult{GiftOutcome::Refused});
  const FreeGift& gift = kFreeGifts[request.giftID - 1];
  const Prizes prizes = Prizes().gold(gift.gold).gems(gift.gems).item({gift.itemID, gift.items});
  if (!give(player, prizes)) return player.tell(ClaimFreeGiftResult{GiftOutcome::NoRoom});
  gifts.getGiftFlags[request.giftID - 1] = 1;
  player.tell(gifts);
  player.publish(FreeGiftClaimed{});
  player.tell(ClaimFreeGiftResult{GiftOutcome::Claimed, prizes.list()});
}

void onClaimCard(Player& player, const ClaimMonthCard& request) {
  GiftAndSignInRecord& gifts = player.account->gifts;
  const Card* card = findCard(request.cardID);
  // Covers both a card that isn't running and one whose gems were already taken today.
  if (!card || gifts.*card->claims <= 0) return player.tell(ClaimMonthCardResult{GiftOutcome::Refused});
  --(gifts.*card->claims);
  grant(player, {gems(card->gemsADay)});
  player.tell(gifts);
  player.tell(ClaimMonthCardResult{GiftOutcome::Claimed, {{ItemId::Gems, card->gemsADay}}});
}

void onClaimFirstGift(Player& player, const ClaimFirstTopUpGift&) {
  PayFlags& flags = player.account->role.payFlags;
  const auto row = player.sheets().find<YuekaRow>(kFirstGiftRow);
  // The gift needs a first payment and can be taken once for it.
  if (!row || !flags.isfirstPay || flags.isgetFirstGift)
    return player.tell(ClaimFirstTopUpGiftResult{GiftOutcome::Refused});
  const Prizes prizes = Prizes().item(row->mats).item(row->items1).item(row->items2);
  if (!give(player, prizes)) return player.tell(ClaimFirstTopUpGiftResult{GiftOutcome::NoRoom});
  flags.isgetFirstGift = 1;
  player.tell(PrivilegesChanged{flags});
  player.tell(ClaimFirstTopUpGiftResult{GiftOutcome::Claimed, prizes.list()});
}

void onDayPassed(Player& player, const DayPassed&) {
  GiftAndSignInRecord& gifts = player.account->gifts;
  const int day = ++player.account->own<Calendar>().day;
  for (size_t gift = 0; gift < std::size(kFreeGifts); ++gift)
    if (day % kFreeGifts[gift].days == 0) gifts.getGiftFlags[gift] = 0;
  for (const Card& card : kCards) {
    int& daysUsed = gifts.*card.daysUsed;
    // A card starts at 0 and ends when the count reaches 30. With the claim on activation and one
    // after each of the next 29 days, it pays 30 times. At -1 the first test fails, so an ended
    // card stays ended.
    if (daysUsed >= 0 && ++daysUsed >= kCardDays) daysUsed = -1;
    // Set, not added to: gems left unclaimed yesterday are lost.
    gifts.*card.claims = daysUsed >= 0 ? 1 : 0;
  }
  player.tell(gifts);
}

std::string activateCard(Player& player, Words& words) {
  const Card* card = findCard(number(words, 1));
  if (!card) return "the cards are 1 and 2";
  GiftAndSignInRecord& gifts = player.account->gifts;
  // Starts the card from its first day, even if it was already running.
  gifts.*card->daysUsed = 0;
  gifts.*card->claims = 1;
  player.tell(gifts);
  return "the card is active for 30 days";
}

std::string topUp(Player& player, Words&) {
  PayFlags& flags = player.account->role.payFlags;
  flags.isfirstPay = 1;
  // Cleared as well, so that the order can be repeated to claim the gift again.
  flags.isgetFirstGift = 0;
  player.tell(PrivilegesChanged{flags});
  return "the first gift can be claimed";
}

void complete(Account& account, const Config&) {
  // `onClaimGift` and `onDayPassed` index the flags by gift, so there must be one for each. Added
  // flags are 0, which makes those gifts claimable.
  account.gifts.getGiftFlags.resize(std::size(kFreeGifts));
}

void enter(Player& player) {
  player.tell(player.account->gifts);
}

const Registration subject({
    .name = "gifts",
    .rank = 80,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onClaimGift), answer(onClaimCard), answer(onClaimFirstGift)},
    .hears = {hear(onDayPassed)},
    .orders = {{"monthcard 2", "the player gets month card 1 or 2", toPlayer(activateCard)},
               {"topup", "the player tops up as if for the first time", toPlayer(topUp)}},
});

}  // namespace

}  // namespace practice
