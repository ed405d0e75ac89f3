/*
 * Works out from the player's record and the sheets what is open to be claimed or paid for.
 * Nothing is stored or changed here: each call reads the global data anew, so an answer is as
 * recent as the last message applied. Most checks come in pairs, one for a single entry and one
 * that runs it over a list or a range of numbers, so that a summary and its entries follow the
 * same rule.
 */
#include "app/Data/Claims.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"

namespace app::claims {

namespace {

using std::ranges::any_of;

constexpr int kFreeGifts = 3;
constexpr int kTokenDraw = 1;
constexpr int kGemDraw = 3;
constexpr int kArenaTriesMarked = 5;

// Numbers start at 1 and include `last`; a `last` below 1 gives false. `holds` is a plain function
// pointer, so a lambda passed here can't capture anything.
bool anyUpTo(int last, bool (*holds)(int)) {
  for (int number = 1; number <= last; ++number)
    if (holds(number)) return true;
  return false;
}

int64_t gold() {
  return playerdata.roleInfo.basicInfo.money;
}

// Holding exactly the price is enough; a draw without a row can't be paid.
bool pays(int draw, int64_t held) {
  const auto row = config.find<ChouBoxRow>(draw);
  return row && held >= row->jiage;
}

}  // namespace

bool task(const TaskInfo& task) {
  const auto row = config.find<TaskRow>(task.taskid);
  return row && task.isGotAward == 0 && task.targeteCurNum >= row->shuliang;
}

bool anyTaskOfType(int type) {
  return any_of(playerdata.getTaskByType(type), task);
}

// The claimed case comes first, because `task` is false both for a claimed task and for an
// unfinished one.
Standing standingOf(const TaskInfo& info) {
  if (info.isGotAward != 0) return Standing::Claimed;
  return task(info) ? Standing::Claimable : Standing::InProgress;
}

// Sorts by the order of the enumerators in Standing, so claimable tasks lead and claimed ones come
// last. The sort is stable: tasks of equal standing keep the order in which the record lists them.
std::vector<int> tasksByStanding(int type) {
  std::vector<TaskInfo> tasks = playerdata.getTaskByType(type);
  std::ranges::stable_sort(tasks, {}, standingOf);
  std::vector<int> ids;
  for (const TaskInfo& task : tasks) ids.push_back(task.taskid);
  return ids;
}

// The length is checked before the flag is read, so a list that is still too short gives false.
bool pointsChest(int chest) {
  const auto row = config.find<GradeRow>(chest);
  const auto& flags = playerdata.getAwardFlags;
  return row && chest <= std::ssize(flags) && entry(flags, chest) == 0 && playerdata.weekGrade >= row->ID;
}

bool anyPointsChest() {
  return anyUpTo(kPointsChests, pointsChest);
}

// Only First and Both mean that the first reward is gone; any other state leaves it open.
bool trialLevel(int level) {
  const auto row = config.find<GradeTqRow>(level);
  const TrackInfo& track = playerdata.lilianInfo;
  const int state = track.capterRewards.get(level);
  return playerdata.hasTrackRecord && row && state != LevelClaim::First && state != LevelClaim::Both &&
         row->jifen <= track.gradeRecode;
}

bool anyTrialLevel() {
  return anyUpTo(getTheGradeCount(config), trialLevel);
}

bool anyOnTaskScreen() {
  const auto listedAndDone = [](const TaskInfo& info) {
    return config.find<TaskRow>(info.taskid)->type != TaskType::DailyRealm && task(info);
  };
  return any_of(playerdata.getAllTask(), listedAndDone) || anyPointsChest() || anyTrialLevel();
}

bool dailyRealmTaskOpen() {
  return any_of(playerdata.getTaskByType(TaskType::DailyRealm),
                [](const TaskInfo& info) { return info.isGotAward == 0; });
}

bool anyAchievement() {
  return any_of(playerdata.achievementInfos, PlayerTasks::IsHasJiangli);
}

// Once opened, a mail with attachments counts until they are taken, while one without attachments
// is done.
bool mail(const MailInfo& mail) {
  return mail.isOpened == 0 || (mail.isLingqu == 0 && !mail.fujians.empty());
}

bool anyMail() {
  return any_of(playerdata.mailList, [](const auto& info) { return mail(*info); });
}

// The first flag that is still 0 gives the day: flags 1, 1, 0, 0 have it at index 2, which is day
// 3. There is no day if the list is empty, if every flag is set, or if today's reward was taken.
std::optional<int> signInDay() {
  const auto& flags = playerdata.getSignAwardFlags;
  const auto day = std::ranges::find(flags, 0);
  if (day == flags.end() || playerdata.hasGetToday == 1) return {};
  return int(day - flags.begin()) + 1;
}

bool anyFreeGift() {
  return anyUpTo(kFreeGifts, [](int gift) { return playerdata.canClaimFreeGift(gift); });
}

// A negative day count rules the card out, whatever number of awards is recorded.
bool monthCard() {
  return playerdata.monthCardGetDays >= 0 && playerdata.getAwardNumMonth > 0;
}

bool premiumCard() {
  return playerdata.gaojiCardGetDays >= 0 && playerdata.getAwardNumGaoji > 0;
}

bool anyGiftOrCard() {
  return anyFreeGift() || monthCard() || premiumCard();
}

bool firstGift() {
  const PayFlags& flags = playerdata.roleInfo.payFlags;
  return flags.isfirstPay == 1 && flags.isgetFirstGift == 0;
}

// Each currency is held against the price in its own row, and either one suffices. Tokens are
// counted from the warehouse.
bool draw() {
  return pays(kGemDraw, playerdata.roleInfo.basicInfo.yb) ||
         pays(kTokenDraw, bagdata.getItemNum(ItemId::DrawToken));
}

// With First claimed, the level stays open only for a holder of the privilege, who can still take
// the second reward. The player must be past the level: the reward of level 10 needs level 11. A
// level missing from the record gives false.
bool familyRoadLevel(int level) {
  const auto& states = playerdata.getLevelAwardFlags;
  const int state = states.get(level);
  const bool claimed = state == LevelClaim::Both ||
                       (state == LevelClaim::First && !playerdata.IsHasTheTequan(PrivilegeId::FamilyRoad));
  return states.contains(level) && !claimed && level < playerdata.roleInfo.basicInfo.level;
}

bool anyFamilyRoadLevel() {
  return any_of(playerdata.getLevelAwardFlags,
                [](const auto& level) { return familyRoadLevel(level.first); });
}

// The cost of the next star stands in the row of the present one. If its shard cell is empty there
// is no step to pay for, however many shards are held.
bool isAbleUnlock(const ArmInfo& profession) {
  const auto cost = config.find<ArmLiveupRow>(profession.armStar);
  return cost && cost->suipian.present() && profession.armPices >= cost->suipian && gold() >= cost->jinbi;
}

bool anyProfessionBelow(int stars) {
  return any_of(armdatamgr.getAllArms(), [stars](const auto& profession) {
    return profession->base->armStar < stars && isAbleUnlock(*profession->base);
  });
}

// At level 2 the costs are taken with nth(3). The maximum is checked first, so no cost beyond it
// is asked for.
bool bloodlineLevel(const XuemaiInfo& bloodline) {
  const auto row = config.find<XueMaiCTRow>(bloodline.id);
  if (!row || bloodline.lev >= row->levelmax) return false;
  const int next = bloodline.lev + 1;
  return bloodline.pieceNum >= row->cailiaos.nth(next) && gold() >= row->jinbis.nth(next);
}

// The cost is in the row of the present level, and unlike a bloodline a guardian needs no gold.
bool guardianLevel(const FamilyGuard& guard) {
  const auto cost = config.find<ShouhuRow>(guard.lev);
  return cost && guard.lev < getShouhuMaxLev(config) && guard.pieceNum >= cost->suipian;
}

bool anyInFamilyHall() {
  return any_of(playerdata.allXuemais, bloodlineLevel) || bagdata.getItemNum(ItemId::StarStone) > 0 ||
         any_of(playerdata.familyGuards, [](const auto& place) { return guardianLevel(place.second); });
}

// An entry with atrrID 0 counts at once; with 1 it counts only as long as xilianPer is 0.
bool anyTraining() {
  return any_of(playerdata.tiaozhanGateInfo.trianGateInfos, [](const TrainGateEntry& lesson) {
    return lesson.atrrID == 0 || (lesson.atrrID == 1 && lesson.xilianPer == 0);
  });
}

bool templeTry() {
  return playerdata.shendianGateInfo.gateRecode > 0;
}

bool untriedTower() {
  return playerdata.pataGateInfo.curGate == kFirstTowerGate && playerdata.pataGateInfo.gateRecode == 0;
}

// Here a low gateRecode passes, 4 but not 5, whereas `templeTry` passes for anything above 0.
bool arenaTries() {
  return playerdata.vahallaGateInfo.gateRecode < kArenaTriesMarked;
}

}  // namespace app::claims
