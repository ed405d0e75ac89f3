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
enum Counter { kRuns = 0, kWon = 1, kStopped = 2, kLost = 3, kMonsters = 4, kHeroes = 8 };

constexpr std::string_view kWelcomeCode = "welcome";

struct Redeemed {
  bool welcome = false;
};

int claim(Player& player, int level) {
  enum { kClaimed, kLevelTooLow, kClaimedBefore, kNoRoom };
  Account& account = *player.account;
  const auto row = player.sheets().find<MainRow>(level);
  if (!row || level >= account.role.basicInfo.level) return kLevelTooLow;
  const bool privileged = account.hasPrivilege(PrivilegeId::FamilyRoad);
  int& claims = account.road.getAwardFlags[level];
  if (claims >= (privileged ? 2 : 1)) return kClaimedBefore;
  const Prizes prizes = Prizes().ofLevel(*row, claims == 1);
  if (!give(player, prizes)) return kNoRoom;

  ++claims;
  player.tell(ClaimedItems{prizes.list()});
  player.tell(account.road);
  return kClaimed;
}

void onClaim(Player& player, const ClaimFamilyRoad& request) {
  player.tell(ClaimFamilyRoadResult{claim(player, request.level), request.level});
}

void onRedeem(Player& player, const RedeemCode& request) {
  enum { kRedeemed, kNoSuchCode, kNoRoom };
  const Prizes gift = Prizes().gems(100).item({ItemId::Refresh, 3});
  bool& redeemed = player.account->own<Redeemed>().welcome;
  if (request.code != kWelcomeCode || redeemed) return player.tell(RedeemCodeResult{kNoSuchCode});
  if (!give(player, gift)) return player.tell(RedeemCodeResult{kNoRoom});
  redeemed = true;
  player.tell(RedeemCodeResult{kRedeemed, gift.list()});
}

void count(Player& player, int counter) {
  ++player.account->family.countInfos.at(counter);
}

void onRunStarted(Player& player, const RunStarted&) {
  count(player, kRuns);
}

void onGateCleared(Player& player, const GateCleared&) {
  count(player, kWon);
}

void onHeroFell(Player& player, const HeroFell&) {
  count(player, kLost);
}

void onMonsterKilled(Player& player, const MonsterKilled& event) {
  count(player, kMonsters);
  if (const auto row = player.sheets().find<MonsterRow>(event.monsterID))
    count(player, kMonsters + std::clamp(int(row->isboss), 1, 3));
}

void onHeroSucceeded(Player& player, const HeroSucceeded& event) {
  count(player, kHeroes);
  count(player, kHeroes + std::clamp(event.pinzhi, 1, 5));
}

/// Only the hub asks, so every run that was neither won nor lost has been stopped.
void onAskCounters(Player& player, const AskOwnFamily&) {
  std::vector<int>& counts = player.account->family.countInfos;
  counts[kStopped] = std::max(0, counts[kRuns] - counts[kWon] - counts[kLost]);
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
