/*
 * Turns elapsed time into rewards, and also gives them for quick uses and for sweeps of cleared
 * gates. The idle record holds the start of the current stretch and the chapter, and that
 * chapter's row sets the cap and the rates. Claiming pays out the stretch and starts a new one at
 * the present moment. Quick uses alternate between a free reward and a paid refresh, and a passing
 * day renews them.
 */
#include <algorithm>

#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "platform/base/Clock.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Results.h"
#include "practice/Server.h"

// Rewards without a run: those that accrue with time, their quick form, and sweeps.
namespace practice {

namespace {

constexpr int kMinute = 60;
constexpr int kMinutesAtFirstLogin = 120;
constexpr int kQuickMinutes = 120;
constexpr int kRefreshesADay = 3;
constexpr int kIronPerSweep = 5;
constexpr int kMostSweeps = 5;

/// The hero idles in the chapter of the furthest gate.
int chapterOf(const Account& account, const Config& sheets) {
  // A furthest gate without a row in the table counts as chapter 1.
  const auto gate = sheets.find<MapRow>(account.map.toMapID);
  return gate ? gate->zhangjieID : 1;
}

/// An account whose file names a chapter has been idling there.
void complete(Account& account, const Config& sheets) {
  IdleRecord& idle = account.idle;
  // A start of 0 means none has been set. With a chapter in the file, the stretch begins 120
  // minutes, or 7200 seconds, in the past; otherwise it begins now. This has to come before the
  // next line, which overwrites the chapter it tests.
  if (idle.beginTime == 0) idle.beginTime = now() - (idle.curCapter > 0 ? kMinutesAtFirstLogin * kMinute : 0);
  idle.curCapter = chapterOf(account, sheets);
}

void enter(Player& player) {
  player.tell(player.account->idle);
}

Row<CapterRow> idleChapter(const Player& player) {
  return player.sheets().find<CapterRow>(player.account->idle.curCapter);
}

// Time beyond the chapter's max, given in minutes, doesn't count. The minimum is taken in 64 bits,
// so a very long absence is cut down before it becomes an int.
int accruedSeconds(const Player& player) {
  return int(std::min<int64_t>(now() - player.account->idle.beginTime, idleChapter(player)->max * kMinute));
}

Prizes rewardsOf(const CapterRow& chapter, int minutes) {
  // Only full loops count: 125 minutes at 10 minutes a loop make 12, and the last 5 give nothing.
  // The lower bound of 1 prevents a division by zero.
  const int loops = minutes / std::max<int>(1, chapter.time);
  return Prizes()
      .gold(chapter.money * loops)
      .item({ItemId::FamilyExp, chapter.expNum * loops})
      .item({ItemId::Iron, chapter.matnum * loops})
      .item({ItemId::IdleChest, minutes / std::max<int>(1, chapter.time1)});
}

/// What the guardians of the last three slots add to these rewards.
Prizes guardiansShareOf(const Prizes& rewards, const Player& player) {
  enum Slot { GoldSlot = 7, ExperienceSlot, ItemSlot };
  Prizes share;
  for (RewardItem reward : rewards.list()) {
    // Gold and family experience have a slot each; iron and chests share the last one.
    const Slot slot = reward.itemID == ItemId::Gold        ? GoldSlot
                      : reward.itemID == ItemId::FamilyExp ? ExperienceSlot
                                                           : ItemSlot;
    // The bonus is a percentage, and multiplying first keeps small ones from vanishing: 250 at 10
    // percent gives 25. The loop works on a copy, so the rewards themselves stay as they are.
    reward.itemNum = reward.itemNum * guardianBonus(*player.account, slot, player.sheets()) / 100;
    share.add(reward);
  }
  return share;
}

void onAskIdleTime(Player& player, const AskIdleTime&) {
  IdleRecord& idle = player.account->idle;
  const int chapter = chapterOf(*player.account, player.sheets());
  // The chapter may have moved on with the furthest gate. It is updated before the time is worked
  // out, because the cap depends on it.
  if (std::exchange(idle.curCapter, chapter) != chapter) player.tell(idle);
  player.tell(IdleTime{accruedSeconds(player)});
}

void onClaimIdleRewards(Player& player, const ClaimIdleRewards&) {
  const Prizes rewards = rewardsOf(*idleChapter(player), accruedSeconds(player) / kMinute);
  // A refused claim leaves beginTime alone, so the time already accrued still counts later.
  if (rewards.list().empty()) return player.tell(ClaimIdleRewardsResult{kRefused});
  const Prizes extras = guardiansShareOf(rewards, player);
  giveOrMail(player, rewards);
  giveOrMail(player, extras);
  player.account->idle.beginTime = now();
  player.tell(player.account->idle);
  player.tell(ClaimIdleRewardsResult{0, rewards.list(), extras.list()});
}

/// The free use gives the rewards; a refresh gives nothing but the next free use.
void onUseQuickIdle(Player& player, const UseQuickIdle&) {
  using enum QuickIdleOutcome;
  IdleRecord& idle = player.account->idle;
  Prizes rewards;
  // 0 means the free use is ready, and 1 that it has to be refreshed first. Each success flips the
  // flag, so the two branches take turns.
  if (idle.getOrFlushFlag == 0) {
    rewards = rewardsOf(*idleChapter(player), kQuickMinutes);
    giveOrMail(player, rewards);
  } else {
    // Checked before paying, so no gems go when no refresh is left.
    if (idle.leftNum <= 0) return player.tell(UseQuickIdleResult{NoneLeft});
    if (!pay(player, {gems(player.sheets().find<QuikyGuajiRow>(1)->baoshi)}))
      return player.tell(UseQuickIdleResult{LacksGems});
    --idle.leftNum;
  }
  idle.getOrFlushFlag = !idle.getOrFlushFlag;
  player.tell(idle);
  player.tell(UseQuickIdleResult{Done, rewards.list()});
}

/// Each sweep costs one stamina.
void onSweepGate(Player& player, const SweepGate& request) {
  using enum SweepOutcome;
  const CurrentMap& map = player.account->map;
  const auto gate = player.sheets().find<MapRow>(request.mapID);
  // Gates before the furthest one count as cleared, and so does a gate that has an entry in
  // capterRewards.
  const bool cleared = request.mapID < map.toMapID || map.capterRewards.contains(request.mapID);
  const int times = request.count;
  // The count comes from the client, so it has to lie between 1 and 5 before it multiplies the
  // cost and the rewards.
  if (!gate || !cleared || times < 1 || times > kMostSweeps) return player.tell(SweepGateResult{Refused});
  if (!pay(player, {stamina(times)})) return player.tell(SweepGateResult{LacksStamina});
  const Prizes rewards = Prizes()
                             .gold(gate->jinbi * times)
                             .item({ItemId::FamilyExp, gate->exp1 * times})
                             .item({ItemId::Iron, kIronPerSweep * times});
  giveOrMail(player, rewards);
  player.tell(SweepGateResult{Done, rewards.list()});
}

void onDayPassed(Player& player, const DayPassed&) {
  IdleRecord& idle = player.account->idle;
  // Moving the start back a day makes the day count as idle time, up to the chapter's cap.
  idle.beginTime -= 24 * 60 * kMinute;
  idle.leftNum = kRefreshesADay;
  idle.getOrFlushFlag = 0;
  player.tell(idle);
}

std::string setIdleTime(Player& player, Words& words) {
  // The product is formed in 64 bits so that a large number of minutes can't overflow. The answer
  // may be lower than the number asked for, because the cap applies to it.
  player.account->idle.beginTime = now() - int64_t(std::max(0, number(words, 0))) * kMinute;
  player.tell(player.account->idle);
  return std::to_string(accruedSeconds(player) / kMinute) + " minutes count";
}

const Registration subject({
    .name = "idle",
    .rank = 80,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onAskIdleTime), answer(onClaimIdleRewards), answer(onUseQuickIdle),
                answer(onSweepGate)},
    .hears = {hear(onDayPassed)},
    .orders = {{"idle 300", "the hero has idled for so many minutes", toPlayer(setIdleTime)}},
});

}  // namespace

}  // namespace practice
