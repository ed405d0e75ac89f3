/*
 * Lays what the client holds in its global data beside the server's account, and returns a line of
 * text for each difference found; an empty list means there was none. Whole records are rebuilt
 * from the client's fields and compared as written bytes, so the order of entries matters as much
 * as their values. Where the client has no counterpart, or sets a value by itself, the server's
 * own value is filled in so that it cannot differ. Smaller checks cover progress, the texts of the
 * top bar, and questions that no open screen asks.
 */
#include "tools/monkey/Records.h"

#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CardRooms/SelectSkillCardDlg.h"
#include "app/Dlgs/CardRooms/SelectSkillReward.h"
#include "app/Dlgs/Inventory/ClearPacketDlg.h"
#include "app/Main/HubView.h"
#include "app/Main/MainLayer.h"
#include "platform/base/Concat.h"
#include "platform/widgets/Text.h"
#include "practice/Player.h"
#include "practice/run/wire/Records.h"
#include "tools/monkey/Shape.h"
#include "tools/session/Session.h"

namespace monkey {

using namespace app;

namespace {

constexpr int kLeftSideMode = 2;  ///< a value of `isMatinged` that the client sets by itself

decltype(HeroList::heros) recordsOf(const HeroDataMgr::Heros& heroes) {
  decltype(HeroList::heros) records;
  for (const auto& hero : heroes) records.set(hero->getId(), hero->base);
  return records;
}

/// The client keeps professions and the warehouse in the order of their keys, the server in any.
template <class Message, class Value>
Message sorted(Message message, OrderedMap<int, Value> Message::* member) {
  // The map sorts the entries by key, and setting them again after the clearing makes them travel
  // in that order: 3, 1, 2 is written as 1, 2, 3. The message is a copy, so the account keeps its
  // own order.
  const std::map<int, Value> entries((message.*member).begin(), (message.*member).end());
  (message.*member).clear();
  for (const auto& [key, value] : entries) (message.*member).set(key, value);
  return message;
}

/// The hall's screens sort its heroes in place.
HallRecord sorted(HallRecord hall) {
  // Both sides go through this, on copies, so neither the account nor the order a screen has
  // chosen is touched.
  std::ranges::sort(hall.valhallaHeroInfo, {}, &HallHero::onlyID);
  return hall;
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
  // Entries go in as the client lists them, and the account's side is not sorted either, so
  // another order counts as a difference.
  for (const AchievementInfo& info : playerdata.achievementInfos) list.achievementMap.set(info.id, info);
  return list;
}

/// The run is left as the server has it.
CurrentMap progressIn(CurrentMap map) {
  // `map` comes in as a copy of the server's record. Only the fields overwritten here can differ
  // afterwards; the rest are equal by construction.
  map.toMapID = playerdata.pveMapInfo.toMapID;
  map.capterRewards = playerdata.pveMapInfo.capterRewards;
  map.tiaozhanGateInfo = playerdata.tiaozhanGateInfo;
  map.shendianGateInfo = playerdata.shendianGateInfo;
  map.pataGateInfo = playerdata.pataGateInfo;
  map.vahallaGateInfo = playerdata.vahallaGateInfo;
  return map;
}

/// The room is left as the server has it: `player::differences` compares it with the board.
CurrentMap runIn(CurrentMap map) {
  map.mapID = playerdata.pveMapInfo.mapID;
  map.CountInfo = playerdata.countInfo;
  return map;
}

/// Records have no equality of their own, so they are compared as they travel.
struct RecordComparer {
  // Refers to the caller's list, so a second comparer can go on adding to what an earlier one
  // found.
  std::vector<std::string>& found;

  // The type is deduced from `held` alone, which lets callers give `shown` as a bare list in
  // braces. Its values must stand in the order of the record's members.
  template <class Message>
  void operator()(const Message& held, const std::type_identity_t<Message>& shown) const {
    const std::string ours = Codec<Message>::write(shown), theirs = Codec<Message>::write(held);
    if (ours == theirs) return;
    // Counts from 0: "abcd" against "abxd" gives 2. If one text is the beginning of the other, the
    // place is the length of the shorter.
    const auto place = std::ranges::mismatch(ours, theirs).in1 - ours.begin();
    found.push_back(concat(nameOf(Message::id), ", from byte ", place));
  }
};

}  // namespace

// Leaves out the warehouse, the mails, the family and the state of a run, which
// `differencesAfterLogin` adds.
std::vector<std::string> differencesInRecords(const practice::Player& player) {
  std::vector<std::string> found;
  const RecordComparer compare{found};
  const practice::Account& account = *player.account;
  const PlayerData& my = playerdata;
  const HeroDataMgr& heroes = herodatamgr;
  compare(account.role, my.roleInfo);
  compare(account.heroes, {recordsOf(heroes.heros), recordsOf(heroes.unSelectHeros), heroes.HeroBuffs});
  compare(sorted(account.professions, &ProfessionList::arms), professions());
  compare(account.shop, {my.shopInfos, my.leftFlushNum, my.shopID});
  // While the client is in the mode it sets by itself, the server's value stands on both sides and
  // the field cannot differ. Any other value is compared as it is.
  compare(account.spouses,
          {my.spouseInfos, my.isMatinged == kLeftSideMode ? account.spouses.isMatinged : my.isMatinged});
  compare(account.road, {my.getLevelAwardFlags, my.unlockFunctionFlags});
  compare(sorted(account.hall),
          sorted({heroes.vahallaInfo, heroes.vahallaGroup, heroes.vahallaOwnGroup, heroes.vahallaHeros}));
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
  // A missing start time is written as 0, so it agrees only with a server record that holds 0.
  compare(account.idle,
          {my.guajibeginTime.value_or(0), my.guajicurCapter, my.quikyLeftNum, my.quikyGetOrFlushFlag});
  compare(account.map, progressIn(account.map));
  return found;
}

std::vector<std::string> differencesAfterLogin(const practice::Player& player) {
  std::vector<std::string> found = differencesInRecords(player);
  const RecordComparer compare{found};
  practice::Account& account = *player.account;
  compare(sorted(account.warehouse, &WarehouseRecord::itemProps), warehouse());
  compare(account.mails, {playerdata.mailList});
  compare(account.family, {playerdata.familyCountInfos, playerdata.familyHeros});
  // The record is built from the account and then serves as both sides, with the client's map and
  // counts put into the second.
  const CurrentMap map = practice::run::mapRecord(account, player.sheets());
  compare(map, runIn(map));
  // Without a run there is no pack and no bars to compare.
  if (map.mapID <= 0) return found;
  const PveMapInfo& run = playerdata.pveMapInfo;
  compare(account.runPack, {run.bag});
  // The client's layer is one higher than the record's, so its 5 is compared as 4.
  compare(practice::run::barsRecord(account),
          {run.skillBar, run.itemShortBars, run.roomMapInfos, run.curLayer - 1, run.skillIds,
           run.skillIdsPoll, run.skillIdsLastPoll});
  return found;
}

// Finds what the server still waits for the player to decide while no dialog on the scene asks it.
// Both questions can be lost at once.
std::vector<std::string> lostQuestions(const practice::Player& player) {
  const auto& run = player.account->own<practice::run::Run>();
  // An offer counts only if it is free and still has skills to choose from.
  const bool offersCard = run.offers.areFree && !run.offers.skills.empty();
  std::vector<std::string> lost;
  if (!run.waitingLoot.empty() && !onScene<ClearPacketDlg>()) lost.push_back("about loot without room");
  // Either dialog can put the question, so it is lost only when both are absent.
  if (offersCard && !onScene<SelectSkillReward>() && !onScene<SelectSkillCardDlg>())
    lost.push_back("which card he takes");
  return lost;
}

// Joins the written records into one string in a fixed order, so two states of an account can be
// compared at once. Nothing is sorted, and the run's pack and bars are not included.
std::string recordsOf(const practice::Account& it) {
  const auto write = [](const auto&... records) {
    return (Codec<std::remove_cvref_t<decltype(records)>>::write(records) + ...);
  };
  return write(it.role, it.heroes, it.professions, it.warehouse, it.shop, it.map, it.spouses, it.road,
               it.family, it.hall, it.formations, it.guardians, it.bloodlines, it.bestiary, it.tasks,
               it.achievements, it.gifts, it.idle, it.mails);
}

std::vector<std::string> differencesInProgress(const practice::Player& player) {
  std::vector<std::string> found;
  const auto compare = [&](int shown, int held, std::string_view what) {
    // The client's number comes first, as in "stamina: 30, not 35".
    if (shown != held) found.push_back(concat(what, ": ", shown, ", not ", held));
  };
  const RoleBasicInfo &shown = playerdata.roleInfo.basicInfo, &held = player.account->role.basicInfo;
  compare(shown.curTiliNum, held.curTiliNum, "stamina");
  compare(shown.level, held.level, "the level");
  compare(shown.curExp, held.curExp, "experience");
  return found;
}

std::vector<std::string> differencesInTopBar(const practice::Player& player, MainLayer& hub) {
  std::vector<std::string> found;
  const auto compare = [&](const auto& shown, const auto& held, std::string_view what) {
    if (shown != held) found.push_back(concat(what, " on the top bar: ", shown, ", not ", held));
  };
  // Reads the texts as the widgets hold them, so a bar left stale is found even if the data behind
  // it is right.
  Layout& bar = hub.view().topBar();
  const RoleRecord& role = player.account->role;
  compare(bar.text("jiazumingcheng_0").get(), role.nickName + "家族", "the name");
  // The server's amount goes through the client's own formatting, as the bar holds text and not a
  // number. Two amounts that format alike therefore count as equal.
  compare(bar.text("goldTxt_0").get(), playerdata.getTheMoneyString(role.basicInfo.money), "gold");
  compare(bar.text("gemTxt_0").get(), playerdata.getTheMoneyString(role.basicInfo.yb), "gems");
  return found;
}

}  // namespace monkey
