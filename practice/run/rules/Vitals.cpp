/*
 * Changes the hero's values within their limits and then reports them. The reports read the hero
 * and the gauges afresh, so each value must be written before its report is called.
 */
#include "practice/run/rules/Vitals.h"

#include "practice/run/rules/Bloodlines.h"

namespace practice::run {

int changeHp(Play& play, int change, HpMoment moment) {
  int& hp = play.hero().curHP;
  // With 5 hit points, a change of -20 stops at 1 and the method returns -4.
  const int before = std::exchange(hp, std::clamp(hp + change, 1, play.stats().maxHp));
  // Once set, the flag survives later direct updates, because it is only or-ed.
  play.heroHpIsHeld |= moment != HpMoment::HP_Direct_Update;
  play.report.hero.hp(moment);
  return hp - before;
}

int shareOfHp(Play& play, double percent) {
  // The cast cuts off the fraction: 7 percent of 90 is 6.3 and gives 6.
  return std::max(1, int(play.stats().maxHp * percent / 100));
}

void gainShield(Play& play, int gain, HpMoment moment) {
  int& shield = play.hero().huDun;
  const int after = std::min(shield + gain, play.stats().maxShield);
  if (after <= shield) return;
  shield = after;
  play.report.hero.shield(moment);
}

void gainEnergy(Play& play, int gain) {
  int& energy = play.run.gauges().energyNum;
  // Energy above the maximum is kept: 12 of 10 with a gain of 3 stays 12.
  energy = std::max(energy, std::min(energy + gain, play.stats().maxEnergy));
  play.report.hero.energy();
}

void gainAttribute(Play& play, eEffect_Attribute attribute, int gain) {
  play.hero().jichengAttrs.jichengAttrs[attribute] += gain;
  play.report.hero.inheritance(attribute, gain);
}

bool gainHeroExp(Play& play, int num, int grid, ExpMoment moment) {
  if (play.hero().isTrainHero == 1) return false;
  num = raisedBy(play, Blood::Scholar, num);
  const std::vector<int> gains = gainExperience(play.hero(), num, play.account, play.sheets);
  play.report.hero.experience(gains);
  play.report.hero.experienceFlies(num, grid, moment);
  return !gains.empty();
}

}  // namespace practice::run
