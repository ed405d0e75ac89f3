/*
 * Hands out one sign-in reward a day, in the order of the days. The record has a flag for each day
 * that is claimed and a separate mark for a claim made today; a passing day clears only the mark,
 * so a day without a claim costs no progress.
 */
#include "app/Common/Config/HubTables.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"

// The sign-in of seven days: in their order, and one a day.
namespace practice {

namespace {

// Fits the list to the sheet: flags already set within that length stay, and added ones are 0.
void complete(Account& account, const Config& sheets) {
  account.gifts.getAwardFlags.resize(size_t(getQiandaoMaxDay(sheets)));
}

void onDayPassed(Player& player, const DayPassed&) {
  player.account->gifts.hasGetToday = 0;
  player.tell(player.account->gifts);
}

ClaimOutcome claim(Player& player, int day) {
  GiftAndSignInRecord& record = player.account->gifts;
  const auto row = player.sheets().find<QiandaoRow>(day);
  const auto next = std::ranges::find(record.getAwardFlags, 0);
  // The first 0 flag is the day that is due: with flags 1, 1, 0 only day 3 passes. Once all flags
  // are set, next is the end of the list, and the day after the last has no row, so next is not
  // written to below.
  if (!row || record.hasGetToday != 0 || day != next - record.getAwardFlags.begin() + 1)
    return ClaimOutcome::Refused;
  Prizes prizes = Prizes().gold(row->jinbi).gems(row->baoshi);
  for (const Reward& cell : row->armPieces) prizes.shards(cell);
  prizes.item(row->items);
  // Comes before the flags are set, so a player without room can claim the same day later.
  if (!give(player, prizes)) return ClaimOutcome::NoRoom;

  *next = 1;
  record.hasGetToday = 1;
  player.tell(record);
  player.tell(SignInRewards{prizes.list()});
  return ClaimOutcome::Claimed;
}

void onClaim(Player& player, const ClaimSignInDay& request) {
  player.tell(ClaimSignInDayResult{claim(player, request.day), request.day});
}

const Registration subject({
    .name = "sign-in",
    .complete = complete,
    .answers = {answer(onClaim)},
    .hears = {hear(onDayPassed)},
});

}  // namespace

}  // namespace practice
