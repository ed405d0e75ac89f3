/*
 * Holds the role record and changes it from two sides. The client's own changes, such as won gold,
 * experience, hints and tutorial flags, take effect at once and are reported with
 * `command.noteChange()`. The `apply` methods write the server's numbers over them without that
 * call, so a local sum lasts only until the push that carries the same field.
 */
#include "app/Data/PlayerRole.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/GameHelper.h"
#include "app/Data/Lists.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Mall.h"
#include "app/ext/Command.h"
#include "platform/base/Clock.h"

namespace app {

void PlayerRole::updateRoleInfo(const RoleRecord& role) {
  roleInfo = role;
  // Taken anew with each role record, not just the first.
  loginTime = now();
}

void PlayerRole::foundFamily(const FoundFamilyResult& reply) {
  roleInfo.nickName = reply.newName;
  roleInfo.huizhangID = reply.huizhangID;
  roleInfo.timeStamp = reply.timeStamp;
  // Place 1 is a counter, unlike the hint places behind it, so it goes up by one instead of being
  // set to a state.
  setEntry(roleInfo.bootInfo, 1, bootInfo(1) + 1);
  command.noteChange();
}

void PlayerRole::addExperience(int amount) {
  RoleBasicInfo& family = roleInfo.basicInfo;
  family.curExp += amount;
  command.noteChange();
  const auto row = config.find<MainRow>(family.level);
  // The gain stays in `curExp` even when no level follows. With `mainexp` 100, 90 plus a gain of
  // 250 makes 340: one level up and 240 left, which is not checked against the next row. At the
  // highest level, or without a row, experience just adds up.
  if (!row || family.level >= getFamilyMaxLev(config) || family.curExp < row->mainexp) return;
  family.curExp -= row->mainexp;
  ++family.level;
}

void PlayerRole::addMoney(int64_t amount) {
  roleInfo.basicInfo.money += amount;
  command.noteChange();
}

std::string PlayerRole::getMoneyString() const {
  return getTheMoneyString(roleInfo.basicInfo.money);
}

std::string PlayerRole::getGoldString() const {
  return getTheMoneyString(roleInfo.basicInfo.yb);
}

std::string PlayerRole::getTheMoneyString(int64_t amount) {
  return gamehelper::turnNumberToKM(amount);
}

int PlayerRole::bootInfo(int place) const {
  return entry(roleInfo.bootInfo, place);
}

void PlayerRole::setTipInfo(int hint, int value) {
  // Place 1 is taken by the hero counter, so hint 1 lies at place 2.
  setEntry(roleInfo.bootInfo, hint + 1, value);
  command.noteChange();
}

void PlayerRole::setAllTips(int value) {
  // The bound is below the size because a hint lies one place further on: with 10 entries the last
  // hint is 9, at place 10.
  for (int hint = 2; hint < std::ssize(roleInfo.bootInfo); ++hint) setTipInfo(hint, value);
}

int PlayerRole::getYindaoFlag(int tutorial) const {
  return entry(roleInfo.yindaoFlags, tutorial);
}

void PlayerRole::setYindaoFlag(int tutorial, int value) {
  setEntry(roleInfo.yindaoFlags, tutorial, value);
  command.noteChange();
}

TequanInfo PlayerRole::teuqan(int privilege) const {
  return entry(roleInfo.payFlags.teuqans, privilege);
}

void PlayerRole::apply(const RoleLevelChanged& push) {
  RoleBasicInfo& info = roleInfo.basicInfo;
  // Has to be compared before the next line overwrites the old level.
  isLiveup = info.level != push.lev;
  info.level = push.lev;
  info.curExp = push.curExp;
  info.charmNum = push.charmNum;
  info.curTiliNum = push.curTili;
  info.curSdNum = push.curSd;
  info.curBuyTiliNum = push.buyTiliNum;
}

void PlayerRole::apply(const GoldAndCrystalsChanged& push) {
  RoleBasicInfo& info = roleInfo.basicInfo;
  // Saves the old amount before the push replaces it, so that both can be read afterwards.
  info.lastbs = info.bs;
  info.bs = push.bs;
  info.money = push.money;
  info.tmpMoney = push.tmpMoney;
}

void PlayerRole::apply(const GemsChanged& push) {
  roleInfo.basicInfo.yb = push.yb;
}

void PlayerRole::apply(const CampfireCounters& push) {
  roleInfo.basicInfo.deadedNum = push.deadedNum;
  roleInfo.basicInfo.presentCardNum = push.presentCardNum;
}

void PlayerRole::apply(const GenerationChanged& push) {
  roleInfo.heroDai = push.dai;
}

void PlayerRole::apply(const NextStaminaRefill& push) {
  roleInfo.nextAddTiliTime = push.nextTime;
}

void PlayerRole::apply(const PrivilegesChanged& push) {
  roleInfo.payFlags = push.payFlags;
}

void PlayerRole::apply(const ClaimFirstTopUpGiftResult& reply) {
  // The reply carries no new privilege record for this, so the flag is set here; the next
  // `PrivilegesChanged` replaces it with all the other pay flags.
  if (reply.result == GiftOutcome::Claimed) roleInfo.payFlags.isgetFirstGift = 1;
}

}  // namespace app
