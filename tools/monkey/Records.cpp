#include "tools/monkey/Records.h"

#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "platform/base/Concat.h"
#include "practice/Player.h"
#include "practice/run/wire/Records.h"
#include "tools/monkey/Shape.h"

namespace monkey {

using namespace app;

namespace {

decltype(HeroList::heros) recordsOf(const HeroDataMgr::Heros& heroes) {
  decltype(HeroList::heros) records;
  for (const auto& hero : heroes) records.set(hero->getId(), hero->base);
  return records;
}

/// The client keeps professions and the warehouse in the order of their keys, the server in any.
template <class Message, class Value>
Message sorted(Message message, OrderedMap<int, Value> Message::* member) {
  const std::map<int, Value> entries((message.*member).begin(), (message.*member).end());
  (message.*member).clear();
  for (const auto& [key, value] : entries) (message.*member).set(key, value);
  return message;
}

ProfessionList professions() {
  ProfessionList list{.hun = armdatamgr.hun, .armEquips = armdatamgr.armEquips};
  for (const auto& arm : armdatamgr.getAllArms()) list.arms.set(arm->base->armID, arm->base);
  return list;
}

WarehouseRecord warehouse() {
  WarehouseRecord record{bagdata.bagSize, bagdata.bagIsFull};
  for (const auto& [place, stack] : bagdata.items) record.itemProps.set(place, stack);
  return record;
}

AchievementList achievements() {
  AchievementList list;
  for (const AchievementInfo& info : playerdata.achievementInfos) list.achievementMap.set(info.id, info);
  return list;
}

/// The room is left as the server has it: `player::differences` compares it with the board.
CurrentMap progressIn(CurrentMap map) {
  map.mapID = playerdata.pveMapInfo.mapID;
  map.toMapID = playerdata.pveMapInfo.toMapID;
  map.capterRewards = playerdata.pveMapInfo.capterRewards;
  map.CountInfo = playerdata.countInfo;
  map.tiaozhanGateInfo = playerdata.tiaozhanGateInfo;
  map.shendianGateInfo = playerdata.shendianGateInfo;
  map.pataGateInfo = playerdata.pataGateInfo;
  map.vahallaGateInfo = playerdata.vahallaGateInfo;
  return map;
}

}  // namespace

std::vector<std::string> differencesInRecords(const practice::Player& player) {
  std::vector<std::string> found;
  // Records have no equality of their own, so they are compared as they travel.
  const auto compare = [&]<class Message>(const Message& held, const std::type_identity_t<Message>& shown) {
    const std::string ours = Codec<Message>::write(shown), theirs = Codec<Message>::write(held);
    if (ours == theirs) return;
    const auto place = std::ranges::mismatch(ours, theirs).in1 - ours.begin();
    found.push_back(concat(nameOf(Message::id), ", from byte ", place));
  };
  practice::Account& account = *player.account;
  const PlayerData& my = playerdata;
  const HeroDataMgr& heroes = herodatamgr;
  compare(account.role, my.roleInfo);
  compare(account.heroes, {recordsOf(heroes.heros), recordsOf(heroes.unSelectHeros), heroes.HeroBuffs});
  compare(sorted(account.professions, &ProfessionList::arms), professions());
  compare(sorted(account.warehouse, &WarehouseRecord::itemProps), warehouse());
  compare(account.shop, {my.shopInfos, my.leftFlushNum, my.shopID});
  compare(account.spouses, {my.spouseInfos, my.isMatinged});
  compare(account.road, {my.getLevelAwardFlags, my.unlockFunctionFlags});
  compare(account.family, {my.familyCountInfos, my.familyHeros});
  compare(account.hall,
          {heroes.vahallaInfo, heroes.vahallaGroup, heroes.vahallaOwnGroup, heroes.vahallaHeros});
  compare(account.formations, {my.allZhenxings});
  compare(account.guardians, {my.feiwuInfos, my.familyGuards});
  compare(account.bloodlines, {my.allXuemais});
  compare(account.bestiary, {my.monsterNotes});
  compare(account.tasks,
          {my.taskInfos, my.getAwardFlags, my.weekGrade, my.lilianInfo, my.jiazuInfo, my.yongzheInfo});
  compare(account.achievements, achievements());
  compare(account.gifts,
          {my.getSignAwardFlags, my.hasGetToday, my.getGiftFlags, my.chouBoxNum, my.monthCardGetDays,
           my.gaojiCardGetDays, my.getAwardNumMonth, my.getAwardNumGaoji});
  compare(account.idle,
          {my.guajibeginTime.value_or(0), my.guajicurCapter, my.quikyLeftNum, my.quikyGetOrFlushFlag});
  compare(account.mails, {my.mailList});

  const CurrentMap map = practice::run::mapRecord(account, player.sheets());
  compare(map, progressIn(map));
  if (map.mapID <= 0) return found;
  const PveMapInfo& run = my.pveMapInfo;
  compare(account.runPack, {run.bag});
  compare(practice::run::barsRecord(account),
          {run.skillBar, run.itemShortBars, run.roomMapInfos, run.curLayer - 1, run.skillIds,
           run.skillIdsPoll, run.skillIdsLastPoll});
  return found;
}

std::vector<std::string> differencesInHoldings(const practice::Player& player) {
  std::vector<std::string> found;
  const auto compare = [&](int64_t shown, int64_t held, const auto&... what) {
    if (shown != held) found.push_back(concat(what..., ": ", shown, ", not ", held));
  };
  const RoleBasicInfo &shown = playerdata.roleInfo.basicInfo, &held = player.account->role.basicInfo;
  compare(shown.money, held.money, "gold");
  // The gems of a chest are added late, or only with the next push.
  compare(std::max(shown.yb, held.yb), held.yb, "gems");
  compare(shown.curTiliNum, held.curTiliNum, "stamina");
  compare(shown.level, held.level, "the level");
  compare(shown.curExp, held.curExp, "experience");
  std::map<int, std::pair<int, int>> counts;
  for (const auto& [place, stack] : bagdata.items) counts[stack->itemID].first += stack->itemNum;
  for (const auto& [place, stack] : player.account->warehouse.itemProps)
    counts[stack->itemID].second += stack->itemNum;
  for (const auto& [id, count] : counts) compare(count.first, count.second, "item ", id);
  return found;
}

}  // namespace monkey
