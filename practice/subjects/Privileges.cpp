/*
 * Sells and grants privileges, counts their days and pays out the funds tied to two of them. Both
 * ways of getting one end in bestow, which resets its age, writes its record, gives its prizes and
 * starts a fund if there is one. Each passing day ages the privileges first and then renews free
 * summons and advances funds, so one that has just run out gets neither. A fund tracks the day
 * reached and the last day claimed.
 */
#include <algorithm>

#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"
#include "practice/TaskPoints.h"

// Privileges, some of which run out, and the two funds that come with them.
namespace practice {

namespace {

// A fund stops advancing at this day.
constexpr int kFundDays = 30;
constexpr int kFreeSummons[] = {PrivilegeId::EliteSpouse, PrivilegeId::ExtraordinarySpouse};
constexpr int kFunds[] = {PrivilegeId::HeroFund, PrivilegeId::FamilyFund};

/// By privilege: the days that have passed since it was given.
struct Ages {
  std::map<int, int> days;
};

TequanInfo& privilege(Player& player, int id) {
  // Ids count from 1 and the list from 0. An id outside the list makes at() throw.
  return player.account->role.payFlags.teuqans.at(id - 1);
}

/// Null unless the privilege is a fund that the player holds.
TrackInfo* heldFund(Player& player, int id) {
  // The pointer leads into the account, so changes through it are kept.
  if (std::ranges::count(kFunds, id) == 0 || !player.account->hasPrivilege(id)) return nullptr;
  TaskRecord& tasks = player.account->tasks;
  return id == PrivilegeId::HeroFund ? &tasks.yongzheInfo : &tasks.jiazuInfo;
}

int& dayReached(TrackInfo& fund) {
  return fund.capterRewards[1];
}

Prizes prizesOf(const TequanRow& row) {
  return Prizes().gems(row.baoshi).item(row.itemIDInfo1).item(row.itemIDInfo2).item(row.itemIDInfo3);
}

void addDay(Prizes& prizes, const FundRow& day) {
  prizes.gold(day.jinbi).gems(day.baoshi).item(day.items).item(day.item1s).shards(day.armPieces);
}

void bestow(Player& player, const TequanRow& row) {
  // Starts the count over, also for a privilege that was held before and ran out.
  player.account->own<Ages>().days[row.id] = 0;
  // Has to be written before heldFund below, which returns null for a privilege the player doesn't
  // hold.
  privilege(player, row.id) = {.isHasTheTequan = 1,
                               .freeCishu = int(std::ranges::count(kFreeSummons, int(row.id)))};
  player.tell(PrivilegesChanged{player.account->role.payFlags});
  grant(player, prizesOf(row).goods());
  if (TrackInfo* fund = heldFund(player, row.id)) {
    *fund = {};
    dayReached(*fund) = 1;
    tellTaskPoints(player);
  }
}

void onBuy(Player& player, const BuyPrivilege& request) {
  using enum PrivilegeOutcome;
  const auto row = player.sheets().find<TequanRow>(request.tequanID);
  if (!row || row->id > kLastForSale || player.account->hasPrivilege(row->id))
    return player.tell(BuyPrivilegeResult{NotForSale});
  // Room is checked before payment, so a full warehouse costs no gems.
  if (!fits(player, prizesOf(*row).goods())) return player.tell(BuyPrivilegeResult{NoRoom});
  if (!pay(player, {gems(row->jiage)})) return player.tell(BuyPrivilegeResult{LacksGems});
  bestow(player, *row);
  player.tell(BuyPrivilegeResult{Bought, prizesOf(*row).list()});
}

/// Gives all days that have been reached.
void onClaimFund(Player& player, const ClaimFund& request) {
  TrackInfo* fund = heldFund(player, request.tequanID);
  // gradeRecode is the last day paid out. Once it has caught up with the day reached, nothing is
  // left to claim.
  if (!fund || fund->gradeRecode >= dayReached(*fund))
    return player.tell(ClaimFundResult{ClaimOutcome::Refused});
  Prizes prizes;
  // With day 3 claimed and day 6 reached, this gives days 4, 5 and 6. Each day needs a row in the
  // fund's table, up to kFundDays.
  for (int day = fund->gradeRecode + 1; day <= dayReached(*fund); ++day) {
    if (request.tequanID == PrivilegeId::HeroFund) {
      addDay(prizes, *player.sheets().find<YongZheTqRow>(day));
    } else {
      addDay(prizes, *player.sheets().find<JiaZuTqRow>(day));
    }
  }
  // Without room the claimed day stays put, so the same days can be claimed later.
  if (!give(player, prizes)) return player.tell(ClaimFundResult{ClaimOutcome::NoRoom});
  fund->gradeRecode = dayReached(*fund);
  tellTaskPoints(player);
  player.tell(ClaimFundResult{ClaimOutcome::Claimed, prizes.list()});
}

void age(Player& player, const TequanRow& row) {
  // A duration of 0 or less means that the privilege doesn't run out.
  if (row.shijian <= 0 || !player.account->hasPrivilege(row.id)) return;
  // With a duration of 30, the thirtieth day that passes clears the whole record, free summons
  // included.
  if (++player.account->own<Ages>().days[row.id] >= row.shijian) privilege(player, row.id) = {};
}

void onDayPassed(Player& player, const DayPassed&) {
  for (const TequanRow& row : player.sheets().rows<TequanRow>()) age(player, row);
  // One free summon while the privilege is held, none otherwise. Unused ones don't add up.
  for (const int id : kFreeSummons) privilege(player, id).freeCishu = privilege(player, id).isHasTheTequan;
  player.tell(PrivilegesChanged{player.account->role.payFlags});
  for (const int id : kFunds)
    if (TrackInfo* fund = heldFund(player, id))
      dayReached(*fund) = std::min(dayReached(*fund) + 1, kFundDays);
  tellTaskPoints(player);
}

std::string grantPrivilege(Player& player, Words& words) {
  const auto row = player.sheets().find<TequanRow>(number(words, 0));
  if (!row) return "there is no such privilege; res/configs/tequan_Sheet1.json lists them";
  // Skips the price, the sale limit and the check for room. Granting a fund again starts it over
  // from day 1.
  bestow(player, *row);
  player.tell(ClaimFreeGiftResult{GiftOutcome::Claimed, prizesOf(*row).list(), row->id});
  return player.account->name + " has " + row->name;
}

const Registration subject({
    .name = "privileges",
    .answers = {answer(onBuy), answer(onClaimFund)},
    .hears = {hear(onDayPassed)},
    .orders = {{"privilege 8", "the player gets a privilege; 8 and 9 are the funds",
                toPlayer(grantPrivilege)}},
});

}  // namespace

}  // namespace practice
