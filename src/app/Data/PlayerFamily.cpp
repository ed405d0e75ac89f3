/*
 * Keeps the family's records as the server last sent them and looks things up in them. Most
 * messages replace a whole list, while `BloodlineChanged` and `FormationChanged` overwrite one
 * entry of a list that must have come before.
 */
#include "app/Data/PlayerFamily.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "app/ext/Command.h"

namespace app {

// The pointer leads into `allXuemais`; a new list may move its entries, so don't store it.
const XuemaiInfo* PlayerFamily::getXuemaiInfoByID(int id) const {
  return findBy(allXuemais, &XuemaiInfo::id, id);
}

const ZhenxingInfo* PlayerFamily::getZhenXingInfoByID(int id) const {
  return findBy(allZhenxings, &ZhenxingInfo::id, id);
}

// The quantity's number is used twice, as the guard's place and as the column: for quantity 3 with
// a guard of level 5 it reads value 3 of row 5. The guard's hero must also be found in
// `herodatamgr`, or the result is 0.
double PlayerFamily::getAddShouhuAttrByID(Quantity quantity) const {
  const int place = int(quantity);
  const FamilyGuard guard = familyGuards.get(place);
  const auto row = config.find<ShouhuRow>(guard.lev);
  return row && herodatamgr.getVahallaHeroData(guard.vahallaID) ? row->addAttrVals.nth(place) : 0;
}

std::shared_ptr<SpouseInfo> PlayerFamily::getSpouseInfoByOnlyID(uint32_t onlyID) const {
  return findBy(spouseInfos, &SpouseInfo::onlyID, onlyID);
}

// Replaces the pointer in the list, so a holder of the former record doesn't see the new values.
void PlayerFamily::updateSpouseInfo(const std::shared_ptr<SpouseInfo>& spouse) {
  const auto held = std::ranges::find(spouseInfos, spouse->onlyID, &SpouseInfo::onlyID);
  if (held != spouseInfos.end()) *held = spouse;
}

// A level above 0 is what marks a bloodline as owned. The result holds copies, which outlast the
// next push.
std::vector<XuemaiInfo> PlayerFamily::getSelectXuemais() const {
  std::vector<XuemaiInfo> owned;
  for (const XuemaiInfo& xuemai : allXuemais)
    if (xuemai.lev > 0) owned.push_back(xuemai);
  return owned;
}

// Changes just the local flag; the next `SpouseRecord` overwrites it.
void PlayerFamily::skipSpouseChoice() {
  constexpr int kNoChoice = 2;
  isMatinged = kNoChoice;
  command.noteChange();
}

void PlayerFamily::apply(const SpouseRecord& reply) {
  spouseInfos = reply.spouseInfos;
  isMatinged = reply.isMatinged;
}

void PlayerFamily::apply(const FamilyRoad& reply) {
  getLevelAwardFlags = reply.getAwardFlags;
  unlockFunctionFlags = reply.unlockFlags;
}

void PlayerFamily::apply(const OwnFamily& reply) {
  familyCountInfos = reply.countInfos;
  familyHeros = reply.familyHeros;
}

void PlayerFamily::apply(const GuardiansAndHallAttrs& push) {
  feiwuInfos = push.feiwuMap;
  familyGuards = push.familyGuards;
}

void PlayerFamily::apply(const BloodlineList& push) {
  allXuemais = push.allXuemais;
}

// An id that the list lacks is dropped, not added.
void PlayerFamily::apply(const BloodlineChanged& push) {
  if (auto* held = findBy(allXuemais, &XuemaiInfo::id, push.oneXuemaiInfo.id)) *held = push.oneXuemaiInfo;
}

void PlayerFamily::apply(const FormationList& push) {
  allZhenxings = push.allZhenxings;
}

void PlayerFamily::apply(const FormationChanged& push) {
  if (auto* held = findBy(allZhenxings, &ZhenxingInfo::id, push.oneZhenxingInfo.id))
    *held = push.oneZhenxingInfo;
}

void PlayerFamily::apply(const FallenHeroes& push) {
  deadedHeroInfos = push.fiveRoleInfos;
}

void PlayerFamily::apply(const UsedHeroRewards& push) {
  usePresentHeroInfos = push.presentHeroInfos;
}

void PlayerFamily::apply(const UsedCardRewards& push) {
  usePresentCardInfos = push.presentCardInfos;
}

}  // namespace app
