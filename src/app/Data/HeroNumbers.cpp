/*
 * Computes the combat numbers of a hero, such as hit points, attack, magic, dodge and shield. Each
 * is put together anew on every call from the hero's record, the config tables, the buffs in
 * `herodatamgr` and the guardian and bloodline values in `playerdata`. As a rule the flat values
 * are summed, scaled by the summed percentages, increased by what must not be scaled, and rounded
 * at the end; the order of these steps decides the result. The buffs are not kept per hero, so
 * they count for whichever hero is asked. For a training hero several numbers are simply the
 * inherited value.
 */
#include "app/Data/HeroNumbers.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Common/RoundDown.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/ext/Command.h"

namespace app {

namespace {

using enum eEffect_Attribute;
using enum BuffId::Row;
using enum SkillId::Row;

/// Column `type` of the buff table.
enum BuffType {
  Hp = 2,
  HpPer = 3,
  DodgeUp = 19,
  DodgePerUp = 20,
  CritUp = 21,
  CritPerUp = 22,
  DodgeDown = 69,
  DodgePerDown = 70,
  CritDown = 71,
  CritPerDown = 72,
};

constexpr int kArmourPercent = 5;  // for each piece of armour that a passive skill counts
constexpr int kArmourPoints = 2;   // likewise

/// A column of a row that may be missing.
template <class R, class T>
double of(const Row<R>& row, T R::* column) {
  return row ? double((*row).*column) : 0;
}

/// The first value of a list column.
template <class R>
double firstOf(const Row<R>& row, Numbers R::* column) {
  return row ? double(((*row).*column).nth(1)) : 0;
}

// Several buffs of one type add up, each with the amount that came with it, not with a value from
// the table.
double buffSum(BuffType type) {
  double sum = 0;
  for (const tagBuff& buff : herodatamgr.HeroBuffs) {
    const auto row = config.find<SkBuffRow>(buff.buffId);
    if (row && row->type == type) sum += buff.effectVal;
  }
  return sum;
}

/// The percentage by which a buff changes a number: its own, or that of the table for all such buffs.
double buffValue(BuffId::Row id) {
  const tagBuff* buff = herodatamgr.getBuffById(id);
  return buff ? buff->effectVal : 0;
}
// The value is returned whether or not the buff is held; it is `buffShare` that checks this.
double buffTableValue(BuffId::Row id) {
  return of(config.find<SkBuffRow>(id), &SkBuffRow::value1);
}

/// So many percent of a figure, at least 1; nothing without the buff.
double buffShare(BuffId::Row id, double figure, double percent) {
  // Even a weak buff is felt: 2 percent of 30 would be 0.6 and counts as 1.
  return herodatamgr.getBuffById(id) ? std::max(1.0, figure * percent / 100) : 0;
}

double bloodline(int id) {
  const XuemaiInfo* held = playerdata.getXuemaiInfoByID(id);
  // A bloodline that is missing or still at level 0 gives nothing. Otherwise its level is the
  // place in the list of values.
  const auto row = held && held->lev > 0 ? config.find<XueMaiCTRow>(held->id) : nullptr;
  return row ? double(row->links.nth(held->lev)) : 0;
}

/// Where the attack of a hero comes from, and his magic in the same way.
struct StrengthSource {
  // The talents have an attribute of their own because attack takes their percentage from the
  // entry for all attacks, while magic takes it from the same attribute as everything else.
  eEffect_Attribute own, talents;
  Number PinzhiLevelRow::* quality;
  Numbers ArmRow::* profession;
};

/// Before buffs, skills and guardians.
double plainStrength(const HeroNumbers& hero, const StrengthSource& from) {
  // Values for all attacks count fully in both attack and magic.
  constexpr auto all = EFFECT_ATTRIBUTE_ALL_ATTACK;
  double flat = of(config.find<PinzhiLevelRow>(hero.base->pinzhi), from.quality);
  if (hero.curArm())
    flat += firstOf(hero.conf(), from.profession) + hero.armAttr(from.own) + hero.armAttr(all);
  // Equipment counts even for a hero without a profession.
  flat += hero.equipVal(from.own) + hero.equipVal(all);
  const double percent =
      hero.equipPer(from.own) + hero.equipPer(all) + hero.GetTheTianfuAttriPer(from.talents);
  // Inheritance and birth are added after scaling, so no percentage raises them. A flat 50 with 20
  // percent, 5 inherited and 3 by birth gives 60 + 5 + 3 = 68.
  return std::max(1.0, flat * (100 + percent) / 100 + hero.getJichengAttr(from.own) +
                           hero.getJichengAttr(all) + hero.GetXingAndXueAttrByID(from.own));
}

/// What changes attack, and what changes magic in the same way.
struct Strengthening {
  BuffId::Row up, down;
  SkillId::Row learnt;
  Quantity quantity;
};

/// Buffs and a learnt skill each take or give their share of the figure; the guardian adds to it.
double strengthened(const HeroNumbers& hero, double figure, const Strengthening& by) {
  // All shares are taken from the same incoming figure, so they do not compound: on 100, one buff
  // of 20 percent up and one of 10 percent down give 100 + 20 - 10 = 110.
  const double more = buffShare(Strength, figure, buffTableValue(Strength)) +
                      buffShare(by.up, figure, buffValue(by.up)) + hero.GetSkillAtt(by.learnt, figure);
  const double less =
      buffShare(Weakness, figure, buffTableValue(Weakness)) + buffShare(by.down, figure, buffValue(by.down));
  // The guardian's points are added outside the shares, so buffs neither raise nor lower them.
  // However strong the weakening, 1 remains.
  return std::max(1.0, figure + playerdata.getAddShouhuAttrByID(by.quantity) + more - less);
}

/// What worn armour adds by a passive skill.
double armourShare(double figure, int pieces, double atLeast) {
  // Three pieces add 15 percent: 6 on a figure of 40. On a figure of 10 they would add 1.5, which
  // a lower bound of 2 replaces.
  return std::max(atLeast, figure * kArmourPercent * pieces / 100);
}

/// The attack of the weapon that counts as magic, too.
double weaponAttack(const HeroNumbers& hero) {
  double sum = 0;
  // Only the piece in the weapon slot counts, and of it only the flat value for all attacks.
  for (const auto& piece : hero.base->equips)
    if (const auto row = config.find<EquipmentRow>(piece->equipID); row && row->position == kWeaponSlot)
      sum += hero.getEquipVal(EFFECT_ATTRIBUTE_ALL_ATTACK, *piece);
  return sum;
}

/// What the passive skills of the professions add to magic: by weapon, armour, burning and frost, and shield.
double passiveMagic(const HeroNumbers& hero, double magic) {
  // Each skill takes its share from the `magic` passed in, not from the growing sum, so their
  // order does not matter.
  double more = 0;
  if (hero.getZjSkillLv(WeaponMagic) > 0 && hero.IsHasZhangBishouWeapon()) more += weaponAttack(hero);
  // The pieces are checked as well, because `armourShare` would give its lower bound of 2 even
  // without any light armour.
  if (hero.getZjSkillLv(LightArmourMagic) > 0 && hero.GetLightEquipNum() > 0)
    more += armourShare(magic, hero.GetLightEquipNum(), 2);
  if (hero.getZjSkillLv(BurnAndFrostMagic) > 0 && hero.IsHasZhangBishouWeapon()) {
    // The values of both buffs are added and tripled: 4 and 6 make 30 percent, which on a magic of
    // 50 adds 15.
    const double percent = 3 * (buffValue(Burning) + buffValue(Frozen));
    // Without either buff the percentage is 0, and the lower bound of 2 must not apply.
    if (percent > 0) more += std::max(2.0, magic * percent / 100);
  }
  // The whole figure of regained shield is added. `getAddHudun` must therefore not depend on
  // magic, or the two would call each other without end.
  if (hero.getZjSkillLv(ShieldMagic) > 0 && hero.IsHasJianZhangWeapon()) more += hero.getAddHudun();
  return more;
}

}  // namespace

void HeroNumbers::setCurHP(int curHP) {
  // The maximum is computed at this moment, so changes of equipment, buffs or skills that raise it
  // have to be made first; otherwise the old maximum cuts the value.
  base->curHP = std::min(curHP, getMaxHp());
  command.noteChange();
}

void HeroNumbers::setHuDun(int huDun) {
  base->huDun = huDun;
  command.noteChange();
}

int HeroNumbers::getMaxHp() const {
  // The inherited value is the finished number here: his equipment, buffs and guardians are left
  // out.
  if (isTrainHero()) return getJichengAttr(EFFECT_ATTRIBUTE_HP);
  double flat = of(config.find<PinzhiLevelRow>(base->pinzhi), &PinzhiLevelRow::hp) +
                of(config.find<HeroRow>(base->heroID), &HeroRow::shengming);
  // Flat points from buffs are part of the sum that the percentages scale.
  flat += equipVal(EFFECT_ATTRIBUTE_HP) + buffSum(Hp);
  if (curArm()) flat += firstOf(conf(), &ArmRow::lifes) + armAttr(EFFECT_ATTRIBUTE_HP);
  const double percent = skillValue(MoreHp) + equipPer(EFFECT_ATTRIBUTE_HP) + buffSum(HpPer) +
                         GetTheTianfuAttriPer(EFFECT_ATTRIBUTE_HP);
  // With a flat 200, 15 percent, 10 inherited, 5 by birth and 20 from the guardian this is 230 +
  // 35 = 265.
  const double hp = flat * (100 + percent) / 100 + getJichengAttr(EFFECT_ATTRIBUTE_HP) +
                    GetXingAndXueAttrByID(EFFECT_ATTRIBUTE_HP) +
                    playerdata.getAddShouhuAttrByID(Quantity::HitPoints);
  // The lower bound keeps a hero from having a maximum of 0 when his rows are missing.
  return roundDown(std::max(1.0, hp));
}

int HeroNumbers::getToatl_att() const {
  constexpr auto own = EFFECT_ATTRIBUTE_PHYSICAL_ATTACK;
  if (isTrainHero()) return getJichengAttr(own);
  const double attack =
      plainStrength(*this, {own, EFFECT_ATTRIBUTE_ALL_ATTACK, &PinzhiLevelRow::gong, &ArmRow::attacks});
  // Rounded only after the buffs, so that they work on the exact figure.
  return roundDown(strengthened(*this, attack, {AttackUp, AttackDown, MoreAttack, Quantity::Attack}));
}

int HeroNumbers::getToatl_yuansuHurt() const {
  constexpr auto own = EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU;
  if (isTrainHero()) return getJichengAttr(own);
  double magic = plainStrength(*this, {own, own, &PinzhiLevelRow::moli, &ArmRow::yuansus});
  // The passive skills come before the buffs, so a buff also raises or lowers what they have
  // added.
  magic += passiveMagic(*this, magic);
  return roundDown(strengthened(*this, magic, {MagicUp, MagicDown, MoreMagic, Quantity::Magic}));
}

double HeroNumbers::GetMixedAttack() const {
  // Dividing by 2.0 keeps the half: 15 and 10 give 12.5, where whole numbers would give 12.
  return (getToatl_att() + getToatl_yuansuHurt()) / 2.0;
}

int HeroNumbers::getToatl_fanjiHurt() const {
  constexpr auto own = EFFECT_ATTRIBUTE_REFUN_ATTACK;
  double counter = getJichengAttr(own) + GetXingAndXueAttrByID(own) +
                   of(config.find<PinzhiLevelRow>(base->pinzhi), &PinzhiLevelRow::fanji);
  if (curArm()) counter += firstOf(conf(), &ArmRow::fanjis) + armAttr(own);
  // The figure is raised to at least 1 before the skills take their shares of it.
  counter = std::max(1.0, counter + equipVal(own));
  if (getZjSkillLv(HeavyArmourCounter) > 0) counter += armourShare(counter, GetHeavyEquipNum(), 2);
  // Taken from the figure that already contains the share of the heavy armour, so changing the
  // order changes the result.
  counter += GetSkillAtt(MoreCounter, counter);
  counter += playerdata.getAddShouhuAttrByID(Quantity::Counter);
  // The talents come last and scale everything before them, the guardian's points included: 40
  // with 10 percent gives 44.
  return roundDown(counter * (100 + GetTheTianfuAttriPer(own)) / 100);
}

int HeroNumbers::getHurtValByType(int type) const {
  struct Damage {
    eEffect_Attribute attribute;
    Number ArmRow::* bonus;  // of the profession
  };
  // The place in this table is the type, counted from 1, so the order must not change. The first
  // three have no bonus from the profession.
  static constexpr Damage kDamages[] = {
      {EFFECT_ATTRIBUTE_DAJI_HURT_ADD, nullptr},
      {EFFECT_ATTRIBUTE_CHUANCI_HURT_ADD, nullptr},
      {EFFECT_ATTRIBUTE_PIKAN_HURT_ADD, nullptr},
      {EFFECT_ATTRIBUTE_HUO_HURT_ADD, &ArmRow::huozengshang},
      {EFFECT_ATTRIBUTE_SHUI_HURT_ADD, &ArmRow::shuizengshang},
      {EFFECT_ATTRIBUTE_TU_HURT_ADD, &ArmRow::tuzengshang},
      {EFFECT_ATTRIBUTE_FENG_HURT_ADD, &ArmRow::fengzengshang},
      {EFFECT_ATTRIBUTE_AN_HURT_ADD, &ArmRow::anzengshang},
      {EFFECT_ATTRIBUTE_GUANG_HURT_ADD, &ArmRow::guangzengshang},
  };
  // An unknown type gives 0 and must be caught before it is used as an index.
  if (type < 1 || type > int(std::size(kDamages))) return 0;
  const Damage& damage = kDamages[type - 1];
  // The result is the whole hit, not just the addition: the attack, already rounded and with its
  // buffs, is the base for all types.
  double hurt = getToatl_att() + equipVal(damage.attribute) + getJichengAttr(damage.attribute);
  if (damage.bonus && curArm()) hurt += of(conf(), damage.bonus);
  return roundDown(hurt);
}

namespace {

/// Dodge and crit follow one rule; this is where they differ.
struct RateRule {
  // Points are first converted into a rate, while `rate` names the attribute whose values are
  // percentages of the final chance already.
  eEffect_Attribute points, rate;
  Number ArmRow::*armPoints, ArmRow::*armRate;
  Number PinzhiLevelRow::* quality;
  BuffType up, down, perUp, perDown;
  SkillId::Row mediumArmour;
  int bloodline;
  SkillId::Row placed;
  bool placedAddsPoints;  // else it adds to the rate
};
constexpr RateRule kDodge{.points = EFFECT_ATTRIBUTE_DODGE,
                          .rate = EFFECT_ATTRIBUTE_DODGE_RATE,
                          .armPoints = &ArmRow::dodge,
                          .armRate = &ArmRow::BaseShanbiPer,
                          .quality = &PinzhiLevelRow::shanbi,
                          .up = DodgeUp,
                          .down = DodgeDown,
                          .perUp = DodgePerUp,
                          .perDown = DodgePerDown,
                          .mediumArmour = MediumArmourDodge,
                          .bloodline = 11,
                          .placed = MoreDodge,
                          .placedAddsPoints = false};
constexpr RateRule kCrit{.points = EFFECT_ATTRIBUTE_CRIT,
                         .rate = EFFECT_ATTRIBUTE_CRIT_RATE,
                         .armPoints = &ArmRow::crit,
                         .armRate = &ArmRow::BasebaojiPer,
                         .quality = &PinzhiLevelRow::baoji,
                         .up = CritUp,
                         .down = CritDown,
                         .perUp = CritPerUp,
                         .perDown = CritPerDown,
                         .mediumArmour = MediumArmourCrit,
                         .bloodline = 14,
                         .placed = BloodShadow,
                         .placedAddsPoints = true};

int rate(const HeroNumbers& hero, const RateRule& rule) {
  // Used twice below: it scales the points and is also added to the rate itself, so a change here
  // moves both.
  const double buffPer = buffSum(rule.perUp) - buffSum(rule.perDown);
  const double placed = hero.skillValue(rule.placed);

  double points =
      hero.equipVal(rule.points) + buffSum(rule.up) - buffSum(rule.down) + bloodline(rule.bloodline);
  if (hero.curArm()) points += of(hero.conf(), rule.armPoints) + hero.armAttr(rule.points);
  if (rule.placedAddsPoints) points += placed;
  double percent = hero.equipPer(rule.points) + buffPer;
  // Three pieces of medium armour raise the percentage by 6, which acts on the points and not on
  // the rate.
  if (hero.getZjSkillLv(rule.mediumArmour) > 0) percent += kArmourPoints * hero.GetMidEquipNum();

  // With no percentage, as many points as the constant make a rate of 100, and half as many make
  // 50.
  double rate = points * (100 + percent) / kPointsOfFullRate;
  // No check for a profession is needed, since `of` takes a missing row as 0.
  rate += of(hero.conf(), rule.armRate);
  if (!rule.placedAddsPoints) rate += placed;
  // From here on the values are whole percentages of the chance, added as they are and not scaled
  // by `percent`.
  rate += hero.equipPer(rule.rate) + buffPer + hero.getJichengAttr(rule.rate) +
          hero.GetXingAndXueAttrByID(rule.rate) +
          of(config.find<PinzhiLevelRow>(hero.base->pinzhi), rule.quality) +
          hero.GetTheTianfuAttriPer(rule.rate);
  // Surplus points and bonuses are lost: the chance stops at 100.
  return roundDown(std::min(100.0, rate));
}

}  // namespace

int HeroNumbers::get_dodge() const {
  return rate(*this, kDodge);
}

int HeroNumbers::get_crit() const {
  // A training hero brings his crit as a finished rate, so neither points nor buffs are looked at.
  return isTrainHero() ? getJichengAttr(EFFECT_ATTRIBUTE_CRIT_RATE) : rate(*this, kCrit);
}

int HeroNumbers::getAddHudun() const {
  constexpr auto own = EFFECT_ATTRIBUTE_HUJIA_ZENGFU;
  double shield = of(config.find<PinzhiLevelRow>(base->pinzhi), &PinzhiLevelRow::huidun) +
                  of(config.find<HeroRow>(base->heroID), &HeroRow::huidun) + getJichengAttr(own) +
                  equipVal(own);
  if (curArm()) shield += firstOf(conf(), &ArmRow::huiduns);
  // Unlike with attack, the inherited value is already in the sum and is scaled with it.
  shield = shield * (100 + equipPer(own) + GetTheTianfuAttriPer(own)) / 100;
  // The buff takes at least 1, which could use up a small figure: 1.5 less 1 would leave 0.5, so 1
  // is kept.
  if (herodatamgr.getBuffById(ShieldRegainedDown))
    shield = std::max(1.0, shield - buffShare(ShieldRegainedDown, shield, buffValue(ShieldRegainedDown)));
  // The skills and the guardian follow after the buff, so it does not lessen what they add.
  if (getZjSkillLv(HeavyArmourRegained) > 0) shield += armourShare(shield, GetHeavyEquipNum(), 2);
  shield += GetSkillAtt(MoreShieldRegained, shield);
  shield += playerdata.getAddShouhuAttrByID(Quantity::ShieldRegained);
  // Adding 0.5 rounds to the nearest whole number, unlike the other figures: 7.4 gives 7 and 7.5
  // gives 8. At least 1 is regained.
  return std::max(1, roundDown(shield + 0.5));
}

int HeroNumbers::getMaxHudunNum() const {
  constexpr auto own = EFFECT_ATTRIBUTE_MAX_HUJIA;
  if (isTrainHero()) return getJichengAttr(own);
  double shield =
      GetXingAndXueAttrByID(own) + of(config.find<PinzhiLevelRow>(base->pinzhi), &PinzhiLevelRow::dun) +
      of(config.find<HeroRow>(base->heroID), &HeroRow::hudun) + equipVal(own) + getJichengAttr(own);
  if (curArm()) shield += firstOf(conf(), &ArmRow::hujias) + armAttr(own);
  // Birth, inheritance, equipment and profession are all scaled here. A sum of 60 with 25 percent
  // gives 75; two heavy pieces then add 7.5 by the passive skill and a guardian 4, so 86.5 is
  // rounded to 86.
  shield = shield * (100 + equipPer(own) + GetTheTianfuAttriPer(own)) / 100;
  if (getZjSkillLv(HeavyArmourShield) > 0) shield += armourShare(shield, GetHeavyEquipNum(), 3);
  return roundDown(shield + playerdata.getAddShouhuAttrByID(Quantity::Shield));
}

int HeroNumbers::getMaxNengLiang() const {
  // The value of the skill is a number of points, not a percentage, and is 0 while the skill is
  // not placed.
  return kBaseEnergy + roundDown(skillValue(MoreEnergy));
}

}  // namespace app
