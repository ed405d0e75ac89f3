#include "practice/Hero.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/RoundDown.h"

namespace practice {

namespace {

using enum eEffect_Attribute;

constexpr int kBaseEnergy = 3;
constexpr int kDeepBreath = 366;  ///< the card that adds energy
constexpr int kHpPerLevel = 3;
constexpr int kAttackPerLevel = 1;

/// Where one number comes from. A null column adds nothing.
struct Sources {
  eEffect_Attribute attribute;
  Number PinzhiLevelRow::* quality;
  Number HeroRow::* body;
  Numbers ArmRow::* profession;
  Number ChuangjianRow::* birth;
  int guardian;             ///< the place of the family's guardian who adds to it
  int skill;                ///< adds its value in percent
  bool isStrength = false;  ///< what raises all attacks raises it, too
};

using Quality = PinzhiLevelRow;
using Birth = ChuangjianRow;
// clang-format off
constexpr Sources kHp     {EFFECT_ATTRIBUTE_HP,                &Quality::hp,     &HeroRow::shengming, &ArmRow::lifes,   &Birth::hp,     1, 555};
constexpr Sources kAttack {EFFECT_ATTRIBUTE_PHYSICAL_ATTACK,   &Quality::gong,   nullptr,             &ArmRow::attacks, &Birth::gong,   2, 350, true};
constexpr Sources kMagic  {EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, &Quality::moli,   nullptr,             &ArmRow::yuansus, &Birth::moli,   3, 362, true};
constexpr Sources kCounter{EFFECT_ATTRIBUTE_REFUN_ATTACK,      &Quality::fanji,  nullptr,             &ArmRow::fanjis,  &Birth::fanji,  4, 380};
constexpr Sources kShield {EFFECT_ATTRIBUTE_MAX_HUJIA,         &Quality::dun,    &HeroRow::hudun,     &ArmRow::hujias,  &Birth::dun,    5, 0};
constexpr Sources kRegain {EFFECT_ATTRIBUTE_HUJIA_ZENGFU,      &Quality::huidun, &HeroRow::huidun,    &ArmRow::huiduns, nullptr,        6, 367};
constexpr Sources kCrit   {EFFECT_ATTRIBUTE_CRIT,              &Quality::baoji,  nullptr,             nullptr,          &Birth::baoji,  0, 355};
constexpr Sources kDodge  {EFFECT_ATTRIBUTE_DODGE,             &Quality::shanbi, nullptr,             nullptr,          &Birth::shanbi, 0, 374};
// clang-format on

template <class R>
double cell(const Row<R>& row, Number R::* column) {
  return row && column ? double((*row).*column) : 0;
}

class Reckoning {
 public:
  Reckoning(const HeroInfo& hero, const Account& account, const Config& sheets)
      : hero_(hero), account_(account), sheets_(sheets) {}

  int operator()(const Sources& from) const {
    if (hero_.isTrainHero == 1) return inherited(from.attribute);
    const double flat = cell(sheets_.find<PinzhiLevelRow>(hero_.pinzhi), from.quality) +
                        cell(sheets_.find<HeroRow>(hero_.heroID), from.body) + worn(from, false) +
                        profession(from);
    const double percent = worn(from, true) + talents(from) + placedValue(hero_, from.skill, sheets_);
    double added = inherited(from.attribute) + guardian(from.guardian);
    if (from.isStrength) added += inherited(EFFECT_ATTRIBUTE_ALL_ATTACK);
    for (const int birth : hero_.xingzuoXues) added += cell(sheets_.find<ChuangjianRow>(birth), from.birth);
    return roundDown(std::max(1.0, flat * (100 + percent) / 100 + added));
  }

 private:
  static bool raises(Whole attribute, const Sources& from) {
    return attribute == from.attribute || (from.isStrength && attribute == EFFECT_ATTRIBUTE_ALL_ATTACK);
  }

  int inherited(eEffect_Attribute attribute) const { return hero_.jichengAttrs.jichengAttrs.get(attribute); }

  double worn(const Sources& from, bool inPercent) const {
    double sum = 0;
    for (const auto& piece : hero_.equips)
      for (const auto* entries : {&piece->equipBaseEntrys, &piece->equipPinzhiEntrys})
        for (const EquipEntry& entry : *entries) {
          const auto row = sheets_.find<MagicAttrRow>(entry.entryID);
          if (row && raises(row->effectAttri, from) && row->isPer == int(inPercent)) sum += entry.attriVal;
        }
    return sum;
  }

  double talents(const Sources& from) const {
    double sum = 0;
    for (const int id : hero_.jichengAttrs.tianfuIDs) {
      const auto row = sheets_.find<TianfuRow>(id);
      if (row && row->shifou == 1 && raises(row->effectAttri, from)) sum += row->link;
    }
    return sum;
  }

  /// Its base value, and one entry of its specialisation for each star.
  double profession(const Sources& from) const {
    const auto arm = account_.professions.arms.get(hero_.heroArm);
    const auto row = sheets_.find<ArmRow>(hero_.heroArm);
    if (!arm || !row || !from.profession) return 0;
    double special = 0;
    int star = 0;
    for (const ArmZjAttr& entry : arm->zjInfo.zjAttrs) {
      const auto line = sheets_.find<MagicAttrRow>(entry.atrrID);
      if (++star > arm->armStar || !line || !raises(line->effectAttri, from)) continue;
      const double value = line->values.nth(1) + line->zengliang * (arm->zjInfo.zjLevel - 1);
      special += value + value * entry.xilianPer / 100;
    }
    return ((*row).*from.profession).nth(1) + roundDown(special);
  }

  double guardian(int place) const {
    const FamilyGuard guard = account_.guardians.familyGuards.get(place);
    const auto row = sheets_.find<ShouhuRow>(guard.lev);
    const bool onGuard = std::ranges::any_of(
        account_.hall.valhallaHeroInfo, [&](const auto& elder) { return elder->onlyID == guard.vahallaID; });
    return row && onGuard ? double(row->addAttrVals.nth(place)) : 0;
  }

  const HeroInfo& hero_;
  const Account& account_;
  const Config& sheets_;
};

}  // namespace

int bloodlineValue(const Account& account, int id, const Config& sheets) {
  const auto& all = account.bloodlines.allXuemais;
  const auto owned = std::ranges::find(all, id, &XuemaiInfo::id);
  const auto row = sheets.find<XueMaiCTRow>(id);
  return owned != all.end() && owned->lev > 0 && row ? int(double(row->links.nth(owned->lev))) : 0;
}

HeroStats statsOf(const HeroInfo& hero, const Account& account, const Config& sheets) {
  constexpr int kShadowChild = 11, kHawkEye = 14;
  const auto blood = [&](int id) { return hero.isTrainHero == 1 ? 0 : bloodlineValue(account, id, sheets); };
  const Reckoning reckon(hero, account, sheets);
  return {.maxHp = reckon(kHp),
          .maxShield = reckon(kShield),
          .regain = reckon(kRegain),
          .attack = reckon(kAttack),
          .magic = reckon(kMagic),
          .counter = reckon(kCounter),
          .crit = reckon(kCrit) + blood(kHawkEye) +
                  hero.jichengAttrs.jichengAttrs.get(EFFECT_ATTRIBUTE_CRIT_RATE),
          .dodge = reckon(kDodge) + blood(kShadowChild) +
                   hero.jichengAttrs.jichengAttrs.get(EFFECT_ATTRIBUTE_DODGE_RATE),
          .maxEnergy = kBaseEnergy + roundDown(placedValue(hero, kDeepBreath, sheets))};
}

double placedValue(const HeroInfo& hero, int skillID, const Config& sheets) {
  const auto row = sheets.find<SkillRow>(skillID);
  for (const auto& card : hero.zhuanJingInfo)
    if (row && card->skillID == skillID && card->skillPos > 0) return row->links.nth(card->skillLev);
  return 0;
}

std::vector<int> gainExperience(HeroInfo& hero, int num, const Config& sheets) {
  hero.curExp += num;
  int levels = 0;
  // A hero of level k, counted from 0, is measured by the row k + 1.
  for (auto row = sheets.find<MainRow>(hero.curLevel + 1); row && hero.curExp >= row->clevelexp;
       row = sheets.find<MainRow>(hero.curLevel + 1)) {
    hero.curExp -= row->clevelexp;
    ++hero.curLevel;
    ++levels;
  }
  if (levels == 0) return {};
  // The gains are kept with what he inherited, where his numbers are made from.
  hero.jichengAttrs.jichengAttrs[EFFECT_ATTRIBUTE_HP] += levels * kHpPerLevel;
  hero.jichengAttrs.jichengAttrs[EFFECT_ATTRIBUTE_ALL_ATTACK] += levels * kAttackPerLevel;
  return {levels * kHpPerLevel, levels * kAttackPerLevel, 0, 0, 0, 0};
}

void tellEquipment(Player& player, HeroInfo& hero) {
  const HeroStats stats = statsOf(hero, *player.account, player.sheets());
  hero.curHP = std::min(hero.curHP, stats.maxHp);
  hero.huDun = std::min(hero.huDun, stats.maxShield);
  player.tell(HeroEquipsChanged{hero.onlyID, hero.equips});
  player.tell(HeroHpAndArmorSet{hero.onlyID, hero.curHP, hero.huDun});
}

}  // namespace practice
