#include "practice/Hero.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/Lists.h"
#include "practice/run/rules/Cards.h"

namespace practice {

namespace {

using enum eEffect_Attribute;

constexpr int kHpPerLevel = 3;
constexpr int kAttackPerLevel = 1;

}  // namespace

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
