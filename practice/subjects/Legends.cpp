#include <algorithm>
#include <optional>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/Server.h"

// What a dismissed hero leaves behind: experience for the six attributes of the hall, and a reward.
namespace practice {

namespace {

/// The experience of each attribute, in percent of his power.
constexpr int kShares[] = {30, 10, 10, 10, 20, 10};
constexpr int kShardsPerQuality = 2;

struct Legend {
  std::optional<HeroDismissed> unwritten;
};

void complete(Account& account, const Config&) {
  for (auto& [attribute, held] : account.guardians.feiwuMap) held.lev = std::max(held.lev, 1);
}

void onDismissed(Player& player, const HeroDismissed& hero) {
  player.account->own<Legend>().unwritten = hero;
}

void gain(Player& player, int attribute, int experience) {
  const Config& sheets = player.sheets();
  FeiwuInfo& held = player.account->guardians.feiwuMap[attribute];
  held.curExp += experience;
  while (sheets.find<MainRow>(held.lev + 1) &&
         held.curExp >= sheets.find<MainRow>(held.lev)->attrNeeds.nth(attribute))
    held.curExp -= sheets.find<MainRow>(held.lev++)->attrNeeds.nth(attribute);
}

/// Shards of his profession, or a star stone if he had none that can be raised.
RewardItem reward(Player& player, const HeroDismissed& hero) {
  if (hero.heroArm < 1 || hero.heroArm > kLastRaisableProfession) {
    grant(player, {item(ItemId::StarStone)});
    return {ItemId::StarStone, 1};
  }
  const int num = kShardsPerQuality * hero.pinzhi;
  grant(player, {shards(hero.heroArm, num)});
  return {-1, num, hero.heroArm};
}

std::optional<SettleHallDismissalResult> writeLegend(Player& player) {
  const auto hero = std::exchange(player.account->own<Legend>().unwritten, {});
  if (!hero) return {};
  SettleHallDismissalResult result{reward(player, *hero)};
  for (const int share : kShares) {
    result.addValues.push_back(hero->zhanli * share / 100);
    gain(player, int(result.addValues.size()), result.addValues.back());
  }
  player.tell(player.account->guardians);
  return result;
}

void onSettle(Player& player, const SettleHallDismissal&) {
  if (const auto result = writeLegend(player)) player.tell(*result);
}

/// After a login the client no longer asks for it.
void writeForgotten(Player& player) {
  writeLegend(player);
}

const Registration subject({
    .name = "legends",
    .rank = 110,  // a succession that a login settles may dismiss the hero
    .complete = complete,
    .enter = writeForgotten,
    .answers = {answer(onSettle)},
    .hears = {hear(onDismissed)},
});

}  // namespace

}  // namespace practice
