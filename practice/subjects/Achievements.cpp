/*
 * Counts what the player does towards his achievements and pays for the tiers he claims. Published
 * deeds pass through `kGoals`, which decide the new counts, and a change is pushed as the entire
 * list. Progress is kept only for achievements that have an entry on the account, which `complete`
 * provides from the table. A claim moves one achievement up by one tier.
 */
#include "app/Common/Config/HubTables.h"
#include "practice/Deeds.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "practice/run/Run.h"

// Achievements: counts for life, with a reward at each of five tiers.
namespace practice {

namespace {

using enum Deed::Kind;

constexpr int kGoldReward = 1;

// clang-format off
constexpr Goal kGoals[] = {
    {1, DigWall},       {2, Kill},        {3, KillBoss},   {4, OpenChest},
    {5, FurthestGate},  {6, TowerFloor},  {7, RaiseHeir},  {8, EnterHall},
    {9, WinInArena},    {10, Enhance},    {11, Merge},     {12, RaiseProfession},
    {13, SpendGold},    {14, WinRun, int(RunMode::Daily)},
};
// clang-format on

/// Answers whether any has moved.
bool count(Account& account, const Deed& deed) {
  bool moved = false;
  for (const Goal& goal : kGoals) {
    AchievementInfo* achievement = account.achievements.achievementMap.find(goal.id);
    if (!achievement) continue;
    const int progress = goal.after(deed, achievement->curNum);
    // One deed may serve several goals, so the exchange must run for each entry found; a
    // short-circuiting `||` would skip it after the first change.
    moved |= std::exchange(achievement->curNum, progress) != progress;
  }
  return moved;
}

void onDeed(Player& player, const Deed& deed) {
  if (count(*player.account, deed)) player.tell(player.account->achievements);
}

// Only the id is written, so counts and tiers already on an entry stay.
void complete(Account& account, const Config& sheets) {
  for (const AchievementRow& row : sheets.rows<AchievementRow>())
    account.achievements.achievementMap[row.ID].id = row.ID;
}

// The list is sent even if no count moved, unlike in `onDeed`.
void enter(Player& player) {
  for (const Deed& deed : deedsOnEntering(player)) count(*player.account, deed);
  player.tell(player.account->achievements);
}

// `curLev` is the last tier claimed, and tiers count from 1. With five tiers and `curLev` 2, tier
// 3 is checked against the third threshold; at `curLev` 5, tier 6 is beyond the table and refused.
ClaimOutcome claim(Player& player, int id) {
  const auto row = player.sheets().find<AchievementRow>(id);
  AchievementInfo* achievement = player.account->achievements.achievementMap.find(id);
  if (!row || !achievement) return ClaimOutcome::Refused;
  const int tier = achievement->curLev + 1;
  if (tier > row->maxNums.size() || achievement->curNum < row->maxNums.nth(tier))
    return ClaimOutcome::Refused;
  achievement->curLev = tier;
  const int amount = row->awardNums.nth(tier);
  // Any award type other than `kGoldReward` is paid in gems.
  grant(player, {row->awardTypes.nth(tier) == kGoldReward ? gold(amount) : gems(amount)});
  player.tell(player.account->achievements);
  return ClaimOutcome::Claimed;
}

void onClaim(Player& player, const ClaimAchievement& request) {
  player.tell(ClaimAchievementResult{claim(player, request.achievementID)});
}

// Adds to the count directly, without a deed, so the rules in `kGoals` do not apply.
std::string advance(Player& player, Words& words) {
  AchievementInfo* achievement = player.account->achievements.achievementMap.find(number(words, 0));
  if (!achievement) return "there is no such achievement; res/configs/chengjiu_Sheet1.json lists them";
  achievement->curNum += number(words, 1);
  player.tell(player.account->achievements);
  return "it stands at " + std::to_string(achievement->curNum);
}

const Registration subject({
    .name = "achievements",
    .rank = 71,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onClaim)},
    .hears = {hear(onDeed)},
    .orders = {{"achievement 2 100", "an achievement makes progress", toPlayer(advance)}},
});

}  // namespace

}  // namespace practice
