#include "practice/Hero.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/Lists.h"
#include "practice/Elders.h"
#include "practice/run/rules/Cards.h"

namespace practice {

namespace {

using enum eEffect_Attribute;

constexpr int kHpPerLevel = 3;
constexpr int kAttackPerLevel = 1;
constexpr int kAptitudePerPoint = 10;

/// In the order of a hero's aptitudes, and of the guardian slots that add to them.
constexpr struct {
  eEffect_Attribute attribute;
  Numbers ArmRow::* byStar;
} kGrowing[] = {
    {EFFECT_ATTRIBUTE_HP, &ArmRow::lifeups},
    {EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, &ArmRow::attackups},
    {EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, &ArmRow::yuansuups},
    {EFFECT_ATTRIBUTE_REFUN_ATTACK, &ArmRow::fanjiups},
    {EFFECT_ATTRIBUTE_MAX_HUJIA, &ArmRow::hujiaMaxups},
    {EFFECT_ATTRIBUTE_HUJIA_ZENGFU, &ArmRow::huidunups},
};

/// His own, his guardian's and his profession's together. `index` counts from 0.
double aptitudeOf(const HeroInfo& hero, int index, const Account& account, const Config& sheets) {
  const int aptitude = hero.liveupPoints.at(index) + guardianBonus(account, index + 1, sheets);
  const auto profession = account.professions.arms.get(hero.heroArm);
  const auto row = sheets.find<ArmRow>(hero.heroArm);
  if (!profession || !row || profession->armStar == 0) return aptitude;
  const Numbers& byStar = (*row).*kGrowing[index].byStar;
  return aptitude + byStar.nth(1) + byStar.nth(2) * (profession->armStar - 1);
}

}  // namespace

std::vector<int> gainExperience(HeroInfo& hero, int num, const Account& account, const Config& sheets) {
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
  auto& kept = hero.jichengAttrs.jichengAttrs;
  std::vector<int> gains{levels * kHpPerLevel, levels * kAttackPerLevel, 0, 0, 0, 0};
  kept[EFFECT_ATTRIBUTE_HP] += gains[0];
  kept[EFFECT_ATTRIBUTE_ALL_ATTACK] += gains[1];
  for (int i = 0; i < std::ssize(kGrowing); ++i) {
    const int more = levels * int(aptitudeOf(hero, i, account, sheets) / kAptitudePerPoint);
    kept[kGrowing[i].attribute] += more;
    gains[i] += more;
  }
  return gains;
}

void teachProfessionSkills(HeroInfo& hero, const Account& account, const Config& sheets) {
  const auto profession = account.professions.arms.get(hero.heroArm);
  const auto row = sheets.find<SkillKu2Row>(hero.heroArm);
  if (!profession || !row) return;
  for (int place = 1; place <= row->skillIDs.size(); ++place) {
    const int skillID = row->skillIDs.nth(place);
    const int level = std::max(1, profession->armStar) - row->needStars.nth(place) + 1;
    if (level < 1) continue;
    auto card = findBy(hero.zhuanJingInfo, &SkillCardInfo::skillID, skillID);
    if (!card) card = hero.zhuanJingInfo.emplace_back(run::makeCard(skillID, 1, run::kOutsideDeck));
    card->skillLev = std::min<int>(level, sheets.find<SkillRow>(skillID)->lvmax);
  }
}

void tellEquipment(Player& player, HeroInfo& hero) {
  const HeroStats stats = statsOf(hero, *player.account, player.sheets());
  hero.curHP = std::min(hero.curHP, stats.maxHp);
  hero.huDun = std::min(hero.huDun, stats.maxShield);
  player.tell(HeroEquipsChanged{hero.onlyID, hero.equips});
  player.tell(HeroHpAndArmorSet{hero.onlyID, hero.curHP, hero.huDun});
}

}  // namespace practice
