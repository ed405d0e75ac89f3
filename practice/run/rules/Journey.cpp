#include "practice/run/rules/Journey.h"

#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Modes.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Round.h"
#include "practice/run/rules/Route.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

constexpr int kStamina = 1;  ///< the client sells stamina only at 0, so the last one must be of use
constexpr int kFirstCrystals = 2;
constexpr int kHerbalist = 370;
constexpr int kExpPerKill = 2;
constexpr int kLongerThanAnyCooldown = 1000;

/// Counts the runs of an account, so that each has another seed and yet a session can be played again.
struct RunCount {
  uint32_t started = 0;
};

void restoreHero(Play& play) {
  HeroInfo& hero = play.hero();
  heroBuffs(play).clear();
  for (const auto& card : hero.zhuanJingInfo) card->cdTime = 0;
  hero.curHP = play.stats().maxHp;
  hero.huDun = play.stats().maxShield;
}

/// The first gate has no cards to buy, and the daily realm only at its start. In the temple the client shows
/// no offers.
bool sellsCards(const Run& run, bool atStart) {
  if (run.mode == RunMode::Daily) return atStart;
  return run.mode == RunMode::Tower || (run.mode == RunMode::Gate && run.mapID > 1);
}

void rewardLayer(Play& play) {
  const auto layer = layerOf(play.run, play.sheets);
  if (!layer) return;
  Goods goods;
  if (!repeatsTowerFloor(play)) {
    goods.push_back(gold(layer->jiangli2));
    const bool doubled =
        play.run.mode == RunMode::Temple && play.account.hasPrivilege(PrivilegeId::TrialTemple);
    for (const Reward& reward : layer->rewardItem)
      goods.push_back(item(reward.id, reward.num * (doubled ? 2 : 1)));
  }
  if (sellsCards(play.run, false)) goods.push_back(crystals(1));
  earn(play, goods);
}

void gainFamilyExp(Play& play, bool won) {
  const Run& run = play.run;
  if (run.mode == RunMode::Training) return;
  int& exp = play.run.statistics.getRoleExpNum;
  exp = kExpPerKill * run.statistics.totalGrade + (won ? int(play.sheets.find<MapRow>(run.mapID)->exp1) : 0);
  // The settlement adds it on the client, so no push may.
  RoleBasicInfo& info = play.account.role.basicInfo;
  const int before = info.level;
  addFamilyExp(info, exp, play.sheets);
  if (info.level > before) play.player.publish(FamilyLevelRose{info.level});
}

}  // namespace

std::optional<Departure> findDeparture(Play& play, int target, RunMode mode) {
  Departure departure{.mapID = target, .mode = mode};
  if (mode == RunMode::Tower && !findTowerFloor(play, target, departure)) return {};
  if (mode == RunMode::Training) {
    const auto lesson = play.sheets.find<MapTrainRow>(target);
    if (!lesson || lesson->mapID > play.account.map.toMapID) return {};
  } else {
    const auto gate = play.sheets.find<MapRow>(departure.mapID);
    if (!gate || modeOf(*gate) != mode || mode > RunMode::Tower) return {};
    if (mode == RunMode::Gate && target > play.account.map.toMapID) return {};
    if (play.account.role.basicInfo.level < gate->kaiqi) return {};
  }
  departure.seed = play.account.role.roleID + ++play.account.own<RunCount>().started;
  return departure;
}

EnterNewMapResult payEntry(Play& play, const Departure& departure) {
  using enum EnterNewMapResult;
  const RunMode mode = departure.mode;
  if (mode == RunMode::FirstHero || mode == RunMode::Training) return Success;
  const WarehouseRecord& warehouse = play.account.warehouse;
  if (int(warehouse.itemProps.size()) >= warehouse.bagSize) return WarehouseFull;
  if (mode == RunMode::Temple) return useTempleTry(play) ? Success : NoStamina;
  return mode == RunMode::Tower || pay(play.player, {stamina(kStamina)}) ? Success : NoStamina;
}

void beginRun(Play& play, const Departure& departure) {
  Run& run = play.run;
  run = {.mapID = departure.mapID,
         .mode = departure.mode,
         .dice = Dice(departure.seed),
         .layer = departure.layer};
  run.route = planRoute(run, play.sheets);
  run.statistics.beginLayer = run.layer + 1;
  play.account.map.mapID = run.mapID;
  inheritBloodlines(play);
  lendHeroOrDeck(play);
  restoreHero(play);
  if (run.mode == RunMode::Training) play.report.hero.list();
  play.report.hero.vitals();
  deckChanged(play);
  play.report.hero.buffList();
  grant(play.player, {crystals(-play.account.role.basicInfo.bs)});
  withdrawOffers(play);
  arriveAtLayer(play);
  play.player.publish(RunStarted{run.mapID, int(run.mode)});
}

void offerFirstCards(Play& play) {
  if (!sellsCards(play.run, true)) return;
  grant(play.player, {crystals(kFirstCrystals)});
  dealOffers(play);
}

void arriveAtLayer(Play& play) {
  Run& run = play.run;
  run.room.reset();
  run.roomOnlyID = 0;
  completeOnlyID(run.roomOnlyID);
  run.statistics.advCountInfo[RunCounterId::ComingReward] = run.stop().promise();
  play.report.progress.layer();
}

void enterRoom(Play& play) {
  HeroInfo& hero = play.hero();
  const HeroStats stats = play.stats();
  play.run.gauges() = {.energyNum = stats.maxEnergy + bloodValue(play, Blood::EarlyBird)};
  play.run.killerGrid = kNoGrid;
  hero.curHP = std::min(stats.maxHp, hero.curHP + int(placedValue(hero, kHerbalist, play.sheets)));
  hero.huDun = stats.maxShield;
  // Blessings without a time last for the run; all else stays behind.
  std::erase_if(heroBuffs(play), [](const tagBuff& buff) { return buff.buffCd > 0; });
  if (!play.run.offers.skills.empty()) withdrawOffers(play);
  buildRoom(play);

  if (!play.room().goods.empty()) play.report.events.goods();
  play.report.progress.statistics();
  play.report.hero.energy(EnergyMoment::GainedBySkill);
  play.report.hero.vitals();
  play.report.hero.buffList();
  coolCards(play, kLongerThanAnyCooldown);
  triggerBloodlines(play, Trigger::Skill_Condition_Enter_NewMap_Type);
}

bool leaveRoom(Play& play) {
  Run& run = play.run;
  const bool directly = play.room().isPassage();
  play.player.publish(RoomPassed{play.room().row->ID, play.room().cleared});
  rewardLayer(play);
  if (run.isOnLastLayer() && !hasGateAbove(run, play.sheets)) return false;
  if (run.mode == RunMode::Tower) {
    climbTower(play);
  } else {
    ++run.layer;
  }
  if (!directly && sellsCards(run, false)) {
    dealOffers(play);
  } else {
    withdrawOffers(play);
  }
  arriveAtLayer(play);
  play.report.progress.statistics();
  return true;
}

ReviveOutcome revive(Play& play, bool withItem) {
  Run& run = play.run;
  int& revives = run.statistics.advCountInfo[RunCounterId::Revives];
  if (!play.heroIsDead() || revives > 0 || run.mode == RunMode::Training) return ReviveOutcome::RevivedBefore;
  if (withItem && !pay(play.player, {item(ItemId::Revive)})) return ReviveOutcome::NoItem;
  revives = 1;
  changeHp(play, play.stats().maxHp, HpMoment::HP_Direct_Update);
  play.report.progress.counter(RunCounterId::Revives);
  if (Monster* killer = play.room().monsterAt(std::exchange(run.killerGrid, kNoGrid)))
    nextIntent(play, *killer);
  closeRound(play);
  return ReviveOutcome::Revived;
}

bool mayFlee(Play& play) {
  if (!play.run.room || play.heroIsDead() || play.run.mode == RunMode::Training) return true;
  return std::ranges::none_of(play.room().monsters, &Monster::isAwake);
}

tagAdventrueCountInfo endRun(Play& play, bool won) {
  const Run& run = play.run;
  const bool isForGood = run.mode != RunMode::Training && run.mode != RunMode::FirstHero;
  const std::optional<HeroFell> fall = play.heroIsDead() && isForGood
                                           ? std::optional(HeroFell{play.hero().onlyID, run.mapID, run.layer})
                                           : std::nullopt;
  if (won) {
    recordVictory(play);
    play.player.publish(GateCleared{run.mapID, int(run.mode)});
  }
  if (fall && run.mode == RunMode::Gate) {
    play.account.own<Grave>() = {run.mapID, run.layer};
    play.report.progress.grave();
  }
  gainFamilyExp(play, won);

  tagAdventrueCountInfo statistics = run.statistics;
  std::erase_if(statistics.getItemInfo,
                [&](const auto& got) { return !findStack(play.account, got.itemOnlyID); });
  dropRun(play);
  if (fall) play.player.publish(*fall);
  play.report.hero.list();
  return statistics;
}

void dropRun(Play& play) {
  returnHeroOrDeck(play);
  restoreHero(play);
  grant(play.player, {crystals(-play.account.role.basicInfo.bs)});
  play.run = {};
  play.account.map.mapID = 0;
}

}  // namespace practice::run
