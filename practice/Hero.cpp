/*
 * Raises a hero's level and numbers, gives him the skills of his profession and fits his life and
 * shield to his equipment. gainExperience writes its gains into the inherited attributes, from
 * which statsOf later works out his numbers, so nothing has to be recomputed here. The family's
 * stars in his profession count twice: as aptitude in gainExperience, and as skill levels in
 * teachProfessionSkills.
 */
#include "practice/Hero.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "practice/Elders.h"
#include "practice/run/rules/Cards.h"

namespace practice {

namespace {

using enum eEffect_Attribute;

constexpr int kHpPerLevel = 3;
constexpr int kAttackPerLevel = 1;
// In whole steps: an aptitude of 35 brings 3 more points a level, and one below 10 brings none.
constexpr int kAptitudePerPoint = 10;

/// What grows with each aptitude.
constexpr std::pair<Quantity, eEffect_Attribute> kGrowing[] = {
    {Quantity::HitPoints, EFFECT_ATTRIBUTE_HP},
    {Quantity::Attack, EFFECT_ATTRIBUTE_PHYSICAL_ATTACK},
    {Quantity::Magic, EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU},
    {Quantity::Counter, EFFECT_ATTRIBUTE_REFUN_ATTACK},
    {Quantity::Shield, EFFECT_ATTRIBUTE_MAX_HUJIA},
    {Quantity::ShieldRegained, EFFECT_ATTRIBUTE_HUJIA_ZENGFU},
};

/// His own, his guardian's and his profession's together.
double aptitudeOf(const HeroInfo& hero, Quantity quantity, const Account& account, const Config& sheets) {
  // The quantities count from 1 and share their numbers with the guardian slots; liveupPoints
  // counts from 0.
  const int place = int(quantity);
  const int aptitude = hero.liveupPoints.at(place - 1) + guardianBonus(account, place, sheets);
  const auto profession = account.professions.arms.get(hero.heroArm);
  const auto row = sheets.find<ArmRow>(hero.heroArm);
  if (!profession || !row || profession->armStar == 0) return aptitude;
  // One star gives the first number, and each further star adds the second: three stars give first
  // + 2 * second.
  const Numbers& byStar = (*row).*rowOf(quantity).growth;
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
  // The first two places start with the fixed gains, which come whatever the aptitude.
  std::vector<int> gains{levels * kHpPerLevel, levels * kAttackPerLevel, 0, 0, 0, 0};
  kept[EFFECT_ATTRIBUTE_HP] += gains[0];
  // Kept under the attribute for all attacks, which plainStrength counts for magic too, while the
  // list of gains shows it under attack.
  kept[EFFECT_ATTRIBUTE_ALL_ATTACK] += gains[1];
  for (const auto& [quantity, attribute] : kGrowing) {
    // The points of one level are cut to a whole number before they are multiplied: two levels at
    // aptitude 35 bring 6, not 7.
    const int more = levels * int(aptitudeOf(hero, quantity, account, sheets) / kAptitudePerPoint);
    kept[attribute] += more;
    gains[int(quantity) - 1] += more;
  }
  return gains;
}

void teachProfessionSkills(HeroInfo& hero, const Account& account, const Config& sheets) {
  const auto profession = account.professions.arms.get(hero.heroArm);
  const auto row = sheets.find<SkillKu2Row>(hero.heroArm);
  if (!profession || !row) return;
  for (int place = 1; place <= row->skillIDs.size(); ++place) {
    const int skillID = row->skillIDs.nth(place);
    // With 4 stars, a skill that needs 2 has level 3. No stars count as one, so skills that need 1
    // are open from the start.
    const int level = std::max(1, profession->armStar) - row->needStars.nth(place) + 1;
    if (level < 1) continue;
    // A card he already has gets its level set, not raised, so teaching him again does no harm.
    auto card = findBy(hero.zhuanJingInfo, &SkillCardInfo::skillID, skillID);
    if (!card) card = hero.zhuanJingInfo.emplace_back(run::makeCard(skillID, 1, kProfessionSlot));
    card->skillLev = std::min<int>(level, sheets.find<SkillRow>(skillID)->lvmax);
  }
}

void tellEquipment(Player& player, HeroInfo& hero) {
  // The equipment must have changed before this call. Life and shield are cut to the new limits
  // but not refilled when the limits grow.
  const HeroStats stats = statsOf(hero, *player.account, player.sheets());
  hero.curHP = std::min(hero.curHP, stats.maxHp);
  hero.huDun = std::min(hero.huDun, stats.maxShield);
  player.tell(HeroEquipsChanged{hero.onlyID, hero.equips});
  player.tell(HeroHpAndArmorSet{hero.onlyID, hero.curHP, hero.huDun});
}

}  // namespace practice
