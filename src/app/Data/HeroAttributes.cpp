/*
 * Adds up, source by source, what a hero's record contributes to one attribute. The functions read
 * the record in `base` and look its ids up in the config tables on each call; nothing is kept
 * between calls, so a changed record shows at once. An id without a row in its table adds nothing
 * instead of failing. Flat values and percentages stay apart, so that callers can add up the flat
 * ones first and scale them afterwards.
 */
#include "app/Data/HeroAttributes.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/RoundDown.h"
#include "app/Data/ArmData.h"

namespace app {

namespace {

// The talents use the same code for a percentage in their column `shifou`.
enum EntryKind { Flat = 0, Percent = 1 };  // column `isPer`

double sumEntries(eEffect_Attribute attribute, const WornEquip& piece, EntryKind kind) {
  double sum = 0;
  for (const auto* entries : {&piece.equipBaseEntrys, &piece.equipPinzhiEntrys})
    for (const EquipEntry& entry : *entries) {
      // The table says what an entry affects and whether it is a percentage; the amount itself
      // comes with the piece.
      const auto row = config.find<MagicAttrRow>(entry.entryID);
      if (row && row->effectAttri == attribute && row->isPer == kind) sum += entry.attriVal;
    }
  return sum;
}

struct BirthColumn {
  eEffect_Attribute attribute;
  Number ChuangjianRow::* column;
};
constexpr BirthColumn kBirthColumns[] = {
    {eEffect_Attribute::EFFECT_ATTRIBUTE_HP, &ChuangjianRow::hp},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, &ChuangjianRow::gong},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_MAX_HUJIA, &ChuangjianRow::dun},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_REFUN_ATTACK, &ChuangjianRow::fanji},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, &ChuangjianRow::moli},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_DODGE_RATE, &ChuangjianRow::shanbi},
    {eEffect_Attribute::EFFECT_ATTRIBUTE_CRIT_RATE, &ChuangjianRow::baoji},
};

}  // namespace

double HeroAttributes::getEquipPer(Attribute attribute, const WornEquip& piece) {
  return sumEntries(attribute, piece, Percent);
}

double HeroAttributes::getEquipVal(Attribute attribute, const WornEquip& piece) {
  return sumEntries(attribute, piece, Flat);
}

double HeroAttributes::equipPer(Attribute attribute) const {
  double sum = 0;
  for (const auto& piece : base->equips) sum += getEquipPer(attribute, *piece);
  return sum;
}

double HeroAttributes::equipVal(Attribute attribute) const {
  double sum = 0;
  for (const auto& piece : base->equips) sum += getEquipVal(attribute, *piece);
  return sum;
}

int HeroAttributes::GetEquipValAddByType(Attribute attribute) const {
  // The percentage scales the flat sum of the equipment and nothing else: 50 flat and 10 percent
  // give 55. Without a flat value the result is 0, whatever the percentage.
  return roundDown(equipVal(attribute) * (100 + equipPer(attribute)) / 100);
}

int HeroAttributes::getJichengAttr(Attribute attribute) const {
  return base->jichengAttrs.jichengAttrs.get(attribute);
}

double HeroAttributes::GetTheTianfuAttriPer(Attribute attribute) const {
  double sum = 0;
  for (const int talent : base->jichengAttrs.tianfuIDs) {
    const auto row = config.find<TianfuRow>(talent);
    if (row && row->shifou == Percent && row->effectAttri == attribute) sum += row->link;
  }
  return sum;
}

double HeroAttributes::GetXingAndXueAttrByID(Attribute attribute) const {
  const auto* found = std::ranges::find(kBirthColumns, attribute, &BirthColumn::attribute);
  // An attribute without a birth column is valid input and simply gets nothing.
  if (found == std::end(kBirthColumns)) return 0;
  double sum = 0;
  for (const int birth : base->xingzuoXues)
    if (const auto row = config.find<ChuangjianRow>(birth)) sum += (*row).*found->column;
  return sum;
}

double HeroAttributes::armAttr(Attribute attribute) const {
  const auto arm = curArm();
  return arm ? arm->GetZJItemAddVal(attribute) : 0;
}

double HeroAttributes::GetSkillAtt(int skillID, double amount) const {
  const int level = getZjSkillLv(skillID);
  // At level 3 a skill worth 5 percent of 40 would give 2, which `getValue` raises to 3.
  return level == 0 ? 0 : getValue(level, amount * skillValue(skillID) / 100);
}

double HeroAttributes::skillValue(int skillID) const {
  const int level = getZjSkillLv(skillID);
  const auto row = level == 0 ? nullptr : config.find<SkillRow>(skillID);
  // Places in the list count from 1, so the level itself is the place.
  return row ? row->links.nth(level) : 0;
}

double HeroAttributes::getValue(int level, double value) {
  return level >= 1 && level <= 3 ? std::max(value, double(level)) : value;
}

}  // namespace app
