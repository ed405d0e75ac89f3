/*
 * Sends the hero's state as it is at the moment of the call, so the model must be changed first.
 * The gauges work in two steps instead: gauges only notes a moment and a cell, and sendGauges
 * later reads the numbers and sends them in one message.
 */
#include "practice/run/wire/HeroReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void HeroReport::hp(HpMoment moment) {
  player_.tell(HeroHpHeld{hero().curHP, moment});
}

void HeroReport::shield(HpMoment moment) {
  player_.tell(HeroShieldHeld{hero().huDun, moment});
}

void HeroReport::vitals() {
  player_.tell(HeroHpAndArmorSet{hero().onlyID, hero().curHP, hero().huDun});
}

void HeroReport::buff(const tagBuff& buff, BuffMoment moment) {
  // The hero stands as both target and caster, whoever caused the buff.
  player_.tell(BuffsAdded{.targetGrid = kOnHero, .whenAdd = moment, .spellGrid = kOnHero, .buffs = {buff}});
}

void HeroReport::buffEnded(int buffID, EndMoment moment) {
  player_.tell(BuffsRemoved{kOnHero, moment, {buffID}});
}

void HeroReport::buffList() {
  player_.tell(HeroBuffList{account_.heroes.heroBuffs});
}

void HeroReport::list() {
  player_.tell(account_.heroes);
}

void HeroReport::inheritance(eEffect_Attribute attribute, int gain) {
  player_.tell(InheritedAttrsChanged{hero().onlyID, hero().jichengAttrs, attribute, gain});
}

void HeroReport::experience(const std::vector<int>& gains) {
  // A new level sends the whole inheritance, with no single gain named, and then the list of
  // gains. The experience below goes out in either case.
  if (!gains.empty()) {
    inheritance();
    player_.tell(LevelUpGains{gains});
  }
  player_.tell(HeroExpChanged{.onlyID = hero().onlyID, .exp = hero().curExp, .lev = hero().curLevel});
}

void HeroReport::experienceFlies(int num, int grid, ExpMoment moment) {
  player_.tell(SkillExpGained{moment, grid, num});
}

void HeroReport::bloodlines(Trigger trigger, const std::vector<int>& entries) {
  player_.tell(HeroEffectList{HeroEffect::BloodlineEntries, trigger, entries});
}

void HeroReport::passiveSkill(Trigger trigger, int skillID) {
  player_.tell(HeroEffectList{HeroEffect::PassiveSkills, trigger, {skillID}});
}

void HeroReport::energy(EnergyMoment moment) {
  player_.tell(EnergyChanged{.allNum = run_.gauges().energyNum, .whenUpdate = moment});
}

void HeroReport::gauges(HpMoment moment, int grid) {
  // A direct update never replaces a noted moment, but any other moment does. Direct, then a named
  // moment, then direct again keeps the named one with its cell.
  if (!gauges_ || moment != HpMoment::HP_Direct_Update) gauges_ = {moment, grid};
}

void HeroReport::sendGauges() {
  if (!gauges_) return;
  // Emptying the note here makes a second call send nothing until gauges is called again.
  const auto [moment, grid] = *std::exchange(gauges_, std::nullopt);
  const tagAdvRoom& now = run_.gauges();
  player_.tell(
      RoomCounters{moment, grid, now.critNum, now.yazhiNum, now.lianjiNum, now.dodgeNum, now.attackNum});
}

}  // namespace practice::run
