#include "practice/Elders.h"

#include <algorithm>

#include "practice/Hero.h"

namespace practice {

namespace {

constexpr int kCardGrades = 3;

}  // namespace

int powerOf(const Attr8& numbers) {
  return 4 * (numbers.maxHP + numbers.maxHudun) +
         15 * (numbers.attack + numbers.moli + numbers.refun + numbers.huidun) +
         5 * (numbers.shanbi + numbers.baoji);
}

HallOffer offerFor(const HeroInfo& hero, const Account& account, const Config& sheets) {
  HallOffer offer;
  // A card adds one percent for each of its stars.
  for (const auto& card : hero.zhuanJingInfo) {
    const int grade = std::clamp(card->skillLev, 1, kCardGrades);
    ++offer.skillToNum[grade];
    offer.zhanliAdder += grade;
  }
  const HeroStats stats = statsOf(hero, account, sheets);
  const Attr8 numbers{stats.maxHp,     stats.attack, stats.magic, stats.counter,
                      stats.maxShield, stats.regain, stats.dodge, stats.crit};
  offer.newVahalla =
      std::make_shared<HallHero>(HallHero{.onlyID = hero.onlyID,
                                          .heroID = hero.heroID,
                                          .heroName = hero.heroName,
                                          .heroArm = hero.heroArm,
                                          .pinzhi = hero.pinzhi,
                                          .avatars = hero.avatars,
                                          .equips = hero.equips,
                                          .attr8 = numbers,
                                          .zhanli = powerOf(numbers) * (100 + offer.zhanliAdder) / 100,
                                          .curLevel = hero.curLevel + 1});
  return offer;
}

}  // namespace practice
