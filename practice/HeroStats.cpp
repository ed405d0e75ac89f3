/*
 * Works out a hero's numbers from his quality, body, equipment, inheritance, births, talents,
 * profession, guardians, passives and buffs. statsOf wraps hero, account and sheets in a Sources,
 * and one function for each number asks it for the parts and joins them. The order of the joining
 * differs from number to number and decides what a percentage applies to, so moving a term changes
 * the result. Attack and magic share their code through Strength, crit and dodge through Rate.
 * Nothing is stored: the numbers are made anew on each call.
 */
#include "practice/HeroStats.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Common/RoundDown.h"
#include "app/Data/HeroRecord.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "practice/Gear.h"

namespace practice {

namespace {

using enum eEffect_Attribute;
using enum SkillId::Row;
using Attribute = eEffect_Attribute;
using Quality = PinzhiLevelRow;
using Birth = ChuangjianRow;
using Skill = SkillId::Row;

constexpr int kCursePercent = 3;  ///< of magic, for each point of burning and ice

/// Column `isPer`.
enum Unit { Points = 0, Percent = 1 };

/// Where the rates of crit and dodge differ.
struct Rate {
  // Points are turned into a rate by kPointsOfFullRate; percents are added to the rate as they
  // stand.
  Attribute points, percent;
  Number ArmRow::*armPoints, ArmRow::*armPercent;
  Number Quality::* quality;
  Number Birth::* birth;
  // Makes the points worth more for each piece of medium armour.
  Skill armourSkill;
  // The bloodline whose value counts as points.
  int bloodline;
};
constexpr Rate kCrit{EFFECT_ATTRIBUTE_CRIT, EFFECT_ATTRIBUTE_CRIT_RATE,
                     &ArmRow::crit,         &ArmRow::BasebaojiPer,
                     &Quality::baoji,       &Birth::baoji,
                     MediumArmourCrit,      14};
constexpr Rate kDodge{EFFECT_ATTRIBUTE_DODGE, EFFECT_ATTRIBUTE_DODGE_RATE,
                      &ArmRow::dodge,         &ArmRow::BaseShanbiPer,
                      &Quality::shanbi,       &Birth::shanbi,
                      MediumArmourDodge,      11};

// 200 raised by 15 is 230.
double raised(double value, double percent) {
  return value * (100 + percent) / 100;
}

template <class R>
double cell(const Row<R>& row, Number R::* column) {
  // A missing row adds nothing, so a source that the sheets do not know simply drops out of the
  // sum.
  return row ? double((*row).*column) : 0;
}

int sumOf(const WornEquip& piece, Attribute attribute, Unit unit, const Config& sheets) {
  int sum = 0;
  for (const auto* entries : {&piece.equipBaseEntrys, &piece.equipPinzhiEntrys})
    for (const EquipEntry& entry : *entries) {
      // The entry holds an id and a value; what it acts on, and whether it is a percentage, stands
      // in the sheet.
      const auto row = sheets.find<MagicAttrRow>(entry.entryID);
      if (row && row->effectAttri == attribute && row->isPer == int(unit)) sum += entry.attriVal;
    }
  return sum;
}

int sumOf(const HeroInfo& hero, Attribute attribute, Unit unit, const Config& sheets) {
  int sum = 0;
  for (const auto& piece : hero.equips) sum += sumOf(*piece, attribute, unit, sheets);
  return sum;
}

/// What each source adds to a number of one hero.
struct Sources {
  // References, so a Sources must not outlive the call that made it.
  const HeroInfo& hero;
  const Account& account;
  const Config& sheets;

  double quality(Number Quality::* column) const { return cell(sheets.find<Quality>(hero.pinzhi), column); }
  double body(Number HeroRow::* column) const { return cell(sheets.find<HeroRow>(hero.heroID), column); }
  // Holds what his levels brought as well, since gainExperience adds it here.
  int inherited(Attribute attribute) const { return hero.jichengAttrs.jichengAttrs.get(attribute); }
  double worn(Attribute attribute, Unit unit = Points) const { return sumOf(hero, attribute, unit, sheets); }
  double skill(Skill id) const { return placedValue(hero, id, sheets); }

  int levelOf(Skill id) const {
    // A card that is not placed has position 0 and counts as level 0.
    for (const auto& card : hero.zhuanJingInfo)
      if (card->skillID == id && card->skillPos > 0) return card->skillLev;
    return 0;
  }

  /// A card adds its percentage, and at least its level.
  double cardShare(Skill id, double value) const {
    // A card of level 3 with 10 percent adds 5 to a value of 50, but 3 to a value of 10. Without a
    // placed card both sides are 0 for any value that is not negative.
    return std::max<double>(levelOf(id), value * skill(id) / 100);
  }

  double birth(Number Birth::* column) const {
    double sum = 0;
    for (const int id : hero.xingzuoXues) sum += cell(sheets.find<Birth>(id), column);
    return sum;
  }

  /// In percent.
  double talents(Attribute attribute) const {
    double sum = 0;
    for (const int id : hero.jichengAttrs.tianfuIDs) {
      const auto row = sheets.find<TianfuRow>(id);
      // Talents of the other unit are left out, because the callers use the sum as a percentage.
      if (row && row->shifou == int(Percent) && row->effectAttri == attribute) sum += row->link;
    }
    return sum;
  }

  double profession(Numbers ArmRow::* column) const {
    const auto row = sheets.find<ArmRow>(hero.heroArm);
    return row ? double(((*row).*column).nth(1)) : 0;
  }

  /// Each star of the profession opens one entry.
  int specialisation(Attribute attribute) const {
    const auto arm = account.professions.arms.get(hero.heroArm);
    if (!arm) return 0;
    double sum = 0;
    int star = 0;
    for (const ArmZjAttr& entry : arm->zjInfo.zjAttrs) {
      const auto row = sheets.find<MagicAttrRow>(entry.atrrID);
      // The star is counted before the other tests, so an entry for another attribute still uses
      // up its star.
      if (++star > arm->armStar || !row || row->effectAttri != attribute) continue;
      // With a value of 10, a growth of 2, level 3 and 50 percent on top, the entry gives (10 + 2
      // * 2) * 1.5 = 21.
      sum += raised(row->values.nth(1) + row->zengliang * (arm->zjInfo.zjLevel - 1), entry.xilianPer);
    }
    return roundDown(sum);
  }

  double guardian(Quantity quantity) const {
    const int place = int(quantity);
    const FamilyGuard guard = account.guardians.familyGuards.get(place);
    const auto row = sheets.find<ShouhuRow>(guard.lev);
    // The slot may still name a hero who is no longer in the hall; he then adds nothing.
    const bool onGuard = findBy(account.hall.valhallaHeroInfo, &HallHero::onlyID, guard.vahallaID) != nullptr;
    return row && onGuard ? double(row->addAttrVals.nth(place)) : 0;
  }

  int piecesOf(EquipKind kind) const {
    return int(std::ranges::count_if(hero.equips, [&](const auto& piece) {
      const auto row = sheets.find<EquipmentRow>(piece->equipID);
      return row && row->position2 == int(kind);
    }));
  }

  /// What a passive adds for each piece of a kind of armour.
  double armourShare(Skill id, EquipKind kind, double value, double atLeast) const {
    // With a value of 100, a passive of 5 and two pieces this is 10. The minimum holds even
    // without a piece of that kind.
    return levelOf(id) > 0 ? std::max(atLeast, value * skill(id) * piecesOf(kind) / 100) : 0;
  }

  // The buffs are kept with the account and not with the hero, so they count for whichever hero is
  // asked about.
  const tagBuff* buff(int id) const { return findBy(account.heroes.heroBuffs, &tagBuff::buffId, id); }

  /// At least 1. The sheet gives the percentage of some buffs, the others carry their own.
  double buffShare(int id, double value) const {
    if (!buff(id)) return 0;
    const bool isFixed = id == BuffId::Strength || id == BuffId::Weakness;
    const double percent = isFixed ? double(sheets.find<SkBuffRow>(id)->value1) : buff(id)->effectVal;
    // 20 percent of 3 would be 0.6 and becomes 1, so that a buff is felt on small numbers too.
    return std::max(1.0, value * percent / 100);
  }
};

int maxHpOf(const Sources& from) {
  constexpr Attribute own = EFFECT_ATTRIBUTE_HP;
  const double points = from.quality(&Quality::hp) + from.body(&HeroRow::shengming) + from.worn(own) +
                        from.profession(&ArmRow::lifes) + from.specialisation(own);
  const double percent = from.skill(MoreHp) + from.worn(own, Percent) + from.talents(own);
  const double added = from.inherited(own) + from.birth(&Birth::hp) + from.guardian(Quantity::HitPoints);
  // The percentage raises the points alone: 200 points, 10 percent and 30 added make 250, not 253.
  return roundDown(std::max(1.0, raised(points, percent) + added));
}

int maxShieldOf(const Sources& from) {
  constexpr Attribute own = EFFECT_ATTRIBUTE_MAX_HUJIA;
  double shield = from.quality(&Quality::dun) + from.body(&HeroRow::hudun) + from.birth(&Birth::dun) +
                  from.worn(own) + from.inherited(own) + from.profession(&ArmRow::hujias) +
                  from.specialisation(own);
  // Unlike life, the shield has its inherited and birth parts raised by the percentage too; the
  // guardian's part comes after it.
  shield = raised(shield, from.worn(own, Percent) + from.talents(own));
  shield += from.armourShare(HeavyArmourShield, EquipKind::HeavyArmour, shield, 3);
  // A hero may have no shield, so the lower bound is 0.
  return roundDown(std::max(0.0, shield + from.guardian(Quantity::Shield)));
}

int regainOf(const Sources& from) {
  constexpr Attribute own = EFFECT_ATTRIBUTE_HUJIA_ZENGFU;
  double regain = from.quality(&Quality::huidun) + from.body(&HeroRow::huidun) + from.worn(own) +
                  from.inherited(own) + from.profession(&ArmRow::huiduns);
  regain = raised(regain, from.worn(own, Percent) + from.talents(own));
  // Cuts the regained shield before passives, card and guardian add theirs, so the buff does not
  // weaken those. The bound is needed because buffShare takes at least 1, even from a smaller
  // number.
  if (from.buff(BuffId::ShieldRegainedDown))
    regain = std::max(1.0, regain - from.buffShare(BuffId::ShieldRegainedDown, regain));
  regain += from.armourShare(HeavyArmourRegained, EquipKind::HeavyArmour, regain, 2);
  // Measured on the sum that already has the armour's share in it.
  regain += from.cardShare(MoreShieldRegained, regain);
  // The half makes this round to the nearest: 7.6 becomes 8.
  return std::max(1, roundDown(regain + from.guardian(Quantity::ShieldRegained) + 0.5));
}

int counterOf(const Sources& from) {
  constexpr Attribute own = EFFECT_ATTRIBUTE_REFUN_ATTACK;
  double counter = from.quality(&Quality::fanji) + from.birth(&Birth::fanji) + from.worn(own) +
                   from.inherited(own) + from.profession(&ArmRow::fanjis) + from.specialisation(own);
  // Raised to 1 before the shares are taken, so that they have something to work on.
  counter = std::max(1.0, counter);
  counter += from.armourShare(HeavyArmourCounter, EquipKind::HeavyArmour, counter, 2);
  counter += from.cardShare(MoreCounter, counter);
  // The talents come last here and raise the guardian's part as well.
  return roundDown(raised(counter + from.guardian(Quantity::Counter), from.talents(own)));
}

/// Where attack and magic differ.
struct Strength {
  // The talents have an attribute of their own because those for attack are listed under the one
  // for all attacks.
  Attribute own, talents;
  Number Quality::* quality;
  Numbers ArmRow::* profession;
  Number Birth::* birth;
  Skill card;
  Quantity quantity;
  // The buffs that act on one of the two; BuffId::Strength and BuffId::Weakness act on both.
  int raisingBuff, loweringBuff;
};
constexpr Strength kAttack{EFFECT_ATTRIBUTE_PHYSICAL_ATTACK,
                           EFFECT_ATTRIBUTE_ALL_ATTACK,
                           &Quality::gong,
                           &ArmRow::attacks,
                           &Birth::gong,
                           MoreAttack,
                           Quantity::Attack,
                           BuffId::AttackUp,
                           BuffId::AttackDown};
constexpr Strength kMagic{EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU,
                          EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU,
                          &Quality::moli,
                          &ArmRow::yuansus,
                          &Birth::moli,
                          MoreMagic,
                          Quantity::Magic,
                          BuffId::MagicUp,
                          BuffId::MagicDown};

/// Before buffs, cards and guardians.
double plainStrength(const Sources& from, const Strength& kind) {
  double points = from.quality(kind.quality) + from.profession(kind.profession);
  double percent = from.talents(kind.talents);
  double added = from.birth(kind.birth);
  // What is given for all attacks counts in full for attack and again for magic: a worn piece with
  // 10 such points adds 10 to either.
  for (const Attribute attribute : {kind.own, EFFECT_ATTRIBUTE_ALL_ATTACK}) {
    points += from.worn(attribute) + from.specialisation(attribute);
    percent += from.worn(attribute, Percent);
    added += from.inherited(attribute);
  }
  return std::max(1.0, raised(points, percent) + added);
}

int finalStrength(const Sources& from, const Strength& kind, double plain) {
  // Every share is taken from the plain value, so the buffs do not multiply each other: 20 percent
  // up and 10 percent down on 100 make 110.
  const double more = from.buffShare(BuffId::Strength, plain) + from.buffShare(kind.raisingBuff, plain) +
                      from.cardShare(kind.card, plain) + from.guardian(kind.quantity);
  const double less = from.buffShare(BuffId::Weakness, plain) + from.buffShare(kind.loweringBuff, plain);
  return roundDown(std::max(1.0, plain + more - less));
}

/// What the passives of the professions add.
double passiveMagic(const Sources& from, double magic) {
  const bool hasStaff = from.piecesOf(EquipKind::Staff) > 0;
  const bool hasStaffOrDagger = hasStaff || from.piecesOf(EquipKind::Dagger) > 0;
  double more = 0;
  // The weapon's points for all attacks are already in the plain magic, and this passive adds them
  // once more. It relies on staffs and daggers belonging to the weapon slot, where wornIn looks.
  if (from.levelOf(WeaponMagic) > 0 && hasStaffOrDagger)
    more += sumOf(*wornIn(kWeaponSlot, from.hero.equips, from.sheets), EFFECT_ATTRIBUTE_ALL_ATTACK, Points,
                  from.sheets);
  // armourShare would give its minimum of 2 even without a piece, so the piece is asked for first.
  if (from.piecesOf(EquipKind::LightArmour) > 0)
    more += from.armourShare(LightArmourMagic, EquipKind::LightArmour, magic, 2);
  int curses = 0;
  for (const int id : {BuffId::Burning, BuffId::Frozen})
    if (const tagBuff* curse = from.buff(id)) curses += curse->effectVal;
  // With a magic of 50 and burning and ice of 4 and 6, this adds 50 * 3 * 10 / 100 = 15.
  if (from.levelOf(BurnAndFrostMagic) > 0 && hasStaffOrDagger && curses > 0)
    more += std::max(2.0, magic * kCursePercent * curses / 100);
  // Adds the whole regained shield, with the buff against it and the guardian already counted.
  if (from.levelOf(ShieldMagic) > 0 && (hasStaff || from.piecesOf(EquipKind::Sword) > 0))
    more += regainOf(from);
  return more;
}

int rateOf(const Sources& from, const Rate& rate, double cardPoints, double cardPercent) {
  const auto profession = from.sheets.find<ArmRow>(from.hero.heroArm);
  const double points = from.worn(rate.points) + bloodlineValue(from.account, rate.bloodline, from.sheets) +
                        cell(profession, rate.armPoints) + from.specialisation(rate.points) + cardPoints;
  // In percent, with 100 as the plain worth of a point. A passive of 5 and two pieces of medium
  // armour make it 110.
  const double worth = 100 + from.worn(rate.points, Percent) +
                       from.skill(rate.armourSkill) * from.piecesOf(EquipKind::MediumArmour);
  const double percent = cell(profession, rate.armPercent) + from.worn(rate.percent, Percent) +
                         from.inherited(rate.percent) + from.birth(rate.birth) + from.quality(rate.quality) +
                         from.talents(rate.percent) + cardPercent;
  // Half of kPointsOfFullRate at a worth of 100 is a rate of 50, and at a worth of 120 it is 60.
  // The percents are added afterwards, and the worth does not touch them.
  return roundDown(std::min(100.0, points * worth / kPointsOfFullRate + percent));
}

}  // namespace

HeroStats statsOf(const HeroInfo& hero, const Account& account, const Config& sheets) {
  const Sources from{hero, account, sheets};
  // Made first because the passives measure their share on it. Their sum goes in as the plain
  // value, so buffs and cards act on it as well.
  const double magic = plainStrength(from, kMagic);
  HeroStats stats{.maxHp = maxHpOf(from),
                  .maxShield = maxShieldOf(from),
                  .regain = regainOf(from),
                  .attack = finalStrength(from, kAttack, plainStrength(from, kAttack)),
                  .magic = finalStrength(from, kMagic, magic + passiveMagic(from, magic)),
                  .counter = counterOf(from),
                  .crit = rateOf(from, kCrit, from.skill(BloodShadow), 0),
                  .dodge = rateOf(from, kDodge, 0, from.skill(MoreDodge)),
                  .maxEnergy = kBaseEnergy + roundDown(from.skill(MoreEnergy))};
  // These five numbers are taken as they stand in the inheritance, without equipment, buffs or
  // lower bounds. The others keep what was worked out above.
  if (hero.isTrainHero == 1) {
    stats.maxHp = from.inherited(EFFECT_ATTRIBUTE_HP);
    stats.maxShield = from.inherited(EFFECT_ATTRIBUTE_MAX_HUJIA);
    stats.attack = from.inherited(kAttack.own);
    stats.magic = from.inherited(kMagic.own);
    stats.crit = from.inherited(kCrit.percent);
  }
  return stats;
}

int wornPoints(const HeroInfo& hero, eEffect_Attribute attribute, const Config& sheets) {
  return sumOf(hero, attribute, Points, sheets);
}

int damageBonus(const HeroInfo& hero, int damageType, const Config& sheets) {
  constexpr int kFire = 4;  // the professions add nothing to the types before it
  constexpr Number ArmRow::* kOfProfession[] = {&ArmRow::huozengshang, &ArmRow::shuizengshang,
                                                &ArmRow::tuzengshang,  &ArmRow::fengzengshang,
                                                &ArmRow::anzengshang,  &ArmRow::guangzengshang};
  // The valid types are 1 to 9: three without a part from the profession and six with one.
  if (damageType < 1 || damageType >= kFire + std::ssize(kOfProfession)) return 0;
  // Relies on the attributes for the damage types following one another in the enum, in the order
  // of the types.
  const int worn = wornPoints(hero, Attribute(int(EFFECT_ATTRIBUTE_DAJI_HURT_ADD) + damageType - 1), sheets);
  if (damageType < kFire) return worn;
  // Type 6 reads place 2 of the list, tuzengshang.
  return worn + roundDown(cell(sheets.find<ArmRow>(hero.heroArm), kOfProfession[damageType - kFire]));
}

double placedValue(const HeroInfo& hero, int skillID, const Config& sheets) {
  // The level of the card picks the value from the row. A card that is not placed gives 0, like
  // one he does not have.
  for (const auto& card : hero.zhuanJingInfo)
    if (card->skillID == skillID && card->skillPos > 0)
      if (const auto row = sheets.find<SkillRow>(skillID)) return row->links.nth(card->skillLev);
  return 0;
}

int bloodlineValue(const Account& account, int id, const Config& sheets) {
  const XuemaiInfo* owned = account.bloodline(id);
  const auto row = sheets.find<XueMaiCTRow>(id);
  // 0 for a bloodline that is not owned or still at level 0; otherwise the fraction is dropped.
  return owned && owned->lev > 0 && row ? int(double(row->links.nth(owned->lev))) : 0;
}

}  // namespace practice
