/*
 * Pays out road rewards and the welcome code, and keeps the family's counters. The counters are
 * fed by events from other subjects, not by requests, and sent when the client asks for them.
 * Rewards are recorded as taken only after `give` has found room for them, so a refused claim can
 * be repeated.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Lists.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Server.h"

// The family page: the road of rewards, the counters, and the code to redeem.
namespace practice {

namespace {

/// Places in `OwnFamily::countInfos`. Monsters are followed by their three ranks, heroes by their five
/// qualities.
enum Counter { Runs = 0, Won = 1, Stopped = 2, Lost = 3, Monsters = 4, Heroes = 8 };

constexpr std::string_view kWelcomeCode = "welcome";

struct Redeemed {
  bool welcome = false;
};

ClaimOutcome claim(Player& player, int level) {
  Account& account = *player.account;
  const auto row = player.sheets().find<MainRow>(level);
  // A level's reward opens once the family has passed it: level 5 can be claimed from level 6 on.
  if (!row || level >= account.role.basicInfo.level) return ClaimOutcome::Refused;
  const bool privileged = account.hasPrivilege(PrivilegeId::FamilyRoad);
  int& claims = account.road.getAwardFlags[level];
  // `claims` counts how often this level has paid out: once for everyone, a second time with the
  // privilege. A family that gains the privilege later can still fetch the second reward of old
  // levels.
  if (claims >= (privileged ? 2 : 1)) return ClaimOutcome::ClaimedBefore;
  // With one claim behind it, this is the privileged second claim, and `ofLevel` is told so.
  const Prizes prizes = Prizes().ofLevel(*row, claims == 1);
  if (!give(player, prizes)) return ClaimOutcome::NoRoom;

  ++claims;
  player.tell(ClaimedItems{prizes.list()});
  player.tell(account.road);
  return ClaimOutcome::Claimed;
}

void onClaim(Player& player, const ClaimFamilyRoad& request) {
  player.tell(ClaimFamilyRoadResult{claim(player, request.level), request.level});
}

void onRedeem(Player& player, const RedeemCode& request) {
  const Prizes gift = Prizes().gems(100).item({ItemId::Refresh, 3});
  bool& redeemed = player.account->own<Redeemed>().welcome;
  // A wrong code and a used one get the same refusal.
  if (request.code != kWelcomeCode || redeemed) return player.tell(RedeemCodeResult{GiftOutcome::Refused});
  if (!give(player, gift)) return player.tell(RedeemCodeResult{GiftOutcome::NoRoom});
  redeemed = true;
  player.tell(RedeemCodeResult{GiftOutcome::Claimed, gift.list()});
}

void count(Player& player, int counter) {
  // `at` throws for a place outside the vector, so `countInfos` must have been resized to hold
  // every counter before events arrive.
  ++player.account->family.countInfos.at(counter);
}

void onRunStarted(Player& player, const RunStarted&) {
  count(player, Runs);
}

void onGateCleared(Player& player, const GateCleared&) {
  count(player, Won);
}

void onHeroFell(Player& player, const HeroFell&) {
  count(player, Lost);
}

void onMonsterKilled(Player& player, const MonsterKilled& event) {
  count(player, Monsters);
  if (const auto row = player.sheets().find<MonsterRow>(event.monsterID))
    count(player, Monsters + std::clamp(int(row->isboss), 1, 3));
}

void onHeroSucceeded(Player& player, const HeroSucceeded& event) {
  count(player, Heroes);
  // Quality 1 lands in place 9 and quality 5 in place 13, the last one.
  count(player, Heroes + std::clamp(event.pinzhi, 1, 5));
}

/// Only the hub asks, so every run that was neither won nor lost has been stopped.
void onAskCounters(Player& player, const AskOwnFamily&) {
  std::vector<int>& counts = player.account->family.countInfos;
  // Computed afresh each time instead of counted: 10 runs with 6 won and 3 lost leave 1 stopped.
  // The result is held at 0 or above.
  counts[Stopped] = std::max(0, counts[Runs] - counts[Won] - counts[Lost]);
  player.tell(player.account->family);
}

const Registration subject({
    .name = "family page",
    .answers = {answer(onClaim), answer(onRedeem), answer(onAskCounters)},
    .hears = {hear(onRunStarted), hear(onGateCleared), hear(onHeroFell), hear(onMonsterKilled),
              hear(onHeroSucceeded)},
});

}  // namespace

}  // namespace practice
