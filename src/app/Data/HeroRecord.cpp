/*
 * Answers questions about one hero from his record in `base` and the configuration tables. Where a
 * slot, kind or type matters, the table row that an id names decides, and a piece or card without
 * a row is passed over. The weapon and normal attack of a training hero come from the row of the
 * map in `playerdata`, so they depend on the current run; other heroes get theirs from their first
 * creation row. Here only `updateTagSill` writes to the record.
 */
#include "app/Data/HeroRecord.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"

namespace app {

// The named fields must keep the order in which `ItemInfo` declares them; those left out keep
// their defaults.
std::shared_ptr<ItemInfo> asItem(const WornEquip& piece) {
  return std::make_shared<ItemInfo>(ItemInfo{.onlyID = piece.onlyID,
                                             .itemID = piece.equipID,
                                             .itemNum = 1,
                                             .isNew = piece.isNew,
                                             .isBind = piece.isBind,
                                             .equipLevel = piece.level,
                                             .curExp = piece.curExp,
                                             .equipBaseEntrys = piece.equipBaseEntrys,
                                             .equipPinzhiEntrys = piece.equipPinzhiEntrys});
}

namespace {

Row<EquipmentRow> rowOf(const std::shared_ptr<WornEquip>& piece) {
  return config.find<EquipmentRow>(piece->equipID);
}

// Inserting at the front turns the order round: with A and B worn and both wanted, a list of X
// becomes B, A, X.
void putWornInFront(std::vector<std::shared_ptr<ItemInfo>>& list, const HeroInfo& hero, auto wanted) {
  for (const auto& piece : hero.equips)
    if (const auto row = rowOf(piece); row && wanted(*row)) list.insert(list.begin(), asItem(*piece));
}

/// What the training camp makes of its hero.
Row<MapTrainRow> trainRow() {
  return config.find<MapTrainRow>(playerdata.pveMapInfo.mapID);
}

/// A column of the constellation, the first of the hero's two creation rows.
int ofConstellation(const HeroInfo& hero, Whole ChuangjianRow::* column) {
  // With no creation rows `entry` yields id 0 instead of reading past the end of the list.
  const auto row = config.find<ChuangjianRow>(entry(hero.xingzuoXues, 1));
  return row ? int((*row).*column) : 0;
}

int ofTraining(Whole MapTrainRow::* column) {
  const auto row = trainRow();
  return row ? int((*row).*column) : 0;
}

}  // namespace

// Returns nullptr for an empty slot. Whatever it does return has a table row, which
// `getCurWuQiLeiXing` relies on.
std::shared_ptr<WornEquip> wornIn(int slot, const std::vector<std::shared_ptr<WornEquip>>& equips) {
  for (const auto& piece : equips)
    if (const auto row = rowOf(piece); row && row->position == slot) return piece;
  return nullptr;
}

Row<ArmRow> HeroRecord::conf() const {
  return config.find<ArmRow>(base->heroArm);
}

std::shared_ptr<ArmData> HeroRecord::curArm() const {
  return armdatamgr.getArmByID(base->heroArm);
}

std::shared_ptr<ItemInfo> HeroRecord::getItemByOnlyID(uint32_t onlyID) const {
  const auto piece = findBy(base->equips, &WornEquip::onlyID, onlyID);
  return piece ? asItem(*piece) : nullptr;
}

// The id serves just to find a slot: any equipment whose `position` is 1 leads to the weapon he
// wears, whichever that is. An unknown id or an empty slot gives nullptr.
std::shared_ptr<WornEquip> HeroRecord::getEquipByPos(int equipID) const {
  const auto like = config.find<EquipmentRow>(equipID);
  return like ? wornIn(like->position, base->equips) : nullptr;
}

// The tier itself is included: 3 accepts a `cengji1` of 3 but not of 4.
void HeroRecord::getAllEquipsCanHecheng(std::vector<std::shared_ptr<ItemInfo>>& list, int tier) const {
  putWornInFront(list, *base, [=](const EquipmentRow& row) { return row.cengji1 <= tier; });
}

void HeroRecord::getTiaojianEquipsCanHecheng(std::vector<std::shared_ptr<ItemInfo>>& list,
                                             const EquipmentRow& like) const {
  putWornInFront(list, *base, [&](const EquipmentRow& row) { return mergesWith(row, like); });
}

int HeroRecord::getDefaultWeapon() const {
  // Comes before the look at the weapon slot, so a training hero gets the camp's weapon whatever
  // he wears.
  if (isTrainHero()) return ofTraining(&MapTrainRow::morenwuqi);
  return wornIn(kWeaponSlot, base->equips) ? 0 : ofConstellation(*base, &ChuangjianRow::morenwuqi);
}

EquipKind HeroRecord::getCurWuQiLeiXing() const {
  const auto worn = wornIn(kWeaponSlot, base->equips);
  // `rowOf` needs no check here, since `wornIn` matched the piece by its row.
  return worn ? EquipKind(rowOf(worn)->position2) : EquipKind::None;
}

// Does not look at the weapon slot, so a caller who wants the worn weapon's kind must ask
// `getCurWuQiLeiXing` first.
EquipKind HeroRecord::getMorenWuQiLeiXing() const {
  return EquipKind(isTrainHero() ? ofTraining(&MapTrainRow::wuqileixing)
                                 : ofConstellation(*base, &ChuangjianRow::wuqileixing));
}

// Counts pieces, not kinds: two light pieces give 2 for `LightArmour`.
int HeroRecord::countWorn(std::initializer_list<EquipKind> kinds) const {
  return int(std::ranges::count_if(base->equips, [&](const auto& piece) {
    const auto row = rowOf(piece);
    return row && std::ranges::find(kinds, EquipKind(row->position2)) != kinds.end();
  }));
}

// A card with a `skillPos` of 0 is skipped and the search goes on, so a second card of the same
// skill that has a place still counts.
int HeroRecord::getZjSkillLv(int skillID) const {
  for (const auto& card : base->zhuanJingInfo)
    if (card->skillID == skillID && card->skillPos > 0) return card->skillLev;
  return 0;
}

// Both id and place must match; `getZjInfoById` ignores the place and returns the first card of
// the skill.
std::shared_ptr<SkillCardInfo> HeroRecord::getZbSkill(int skillID, int skillPos) const {
  for (const auto& card : base->zhuanJingInfo)
    if (card->skillID == skillID && card->skillPos == skillPos) return card;
  return nullptr;
}

std::shared_ptr<SkillCardInfo> HeroRecord::getZjInfoById(int skillID) const {
  return findBy(base->zhuanJingInfo, &SkillCardInfo::skillID, skillID);
}

std::shared_ptr<SkillCardInfo> HeroRecord::getZjInfoByOnlyId(uint32_t onlyID) const {
  return findBy(base->zhuanJingInfo, &SkillCardInfo::onlyID, onlyID);
}

// The list is new but the cards are shared with the record, so a change to one shows in both.
std::vector<std::shared_ptr<SkillCardInfo>> HeroRecord::getZjOpenSkills(int type) const {
  std::vector<std::shared_ptr<SkillCardInfo>> cards;
  for (const auto& card : base->zhuanJingInfo)
    if (const auto row = config.find<SkillRow>(card->skillID); row && row->type1 == type)
      cards.push_back(card);
  return cards;
}

void HeroRecord::updateTagSill(const std::shared_ptr<SkillCardInfo>& card) {
  for (auto& held : base->zhuanJingInfo)
    if (held->onlyID == card->onlyID) {
      // `held` is a reference into the list, so this swaps the pointer and keeps the card's place
      // in the order. Whoever holds the old card keeps the old values.
      held = card;
      return;
    }
}

int HeroRecord::getCommonSkill() const {
  return isTrainHero() ? ofTraining(&MapTrainRow::pugong) : ofConstellation(*base, &ChuangjianRow::skillID);
}

int HeroRecord::getZhiyeSkill() const {
  const auto profession = conf();
  return profession ? int(profession->professSkills.nth(1)) : 0;
}

// A given skill decides alone, even for a training hero. Without one, the camp's normal attack or
// the creation rows do.
int HeroRecord::GetAttackType(const SkillRow* skill) const {
  if (skill) return skill->shanghaileixing;
  if (isTrainHero()) {
    const auto row = config.find<SkillRow>(getCommonSkill());
    return row ? int(row->shanghaileixing) : 0;
  }
  // Only the constellation has a type; the blood type adds 0.
  int type = 0;
  // The sum is a type just as long as one row at most has a value: 4 and 0 give 4.
  for (const int birth : base->xingzuoXues)
    if (const auto row = config.find<ChuangjianRow>(birth)) type += row->gongjileixing;
  return type;
}

}  // namespace app
