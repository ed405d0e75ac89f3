#include "practice/run/rules/Fight.h"

#include "practice/Events.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Passives.h"
#include "practice/run/rules/Round.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum eEffect_Attribute;
using enum Passive_Skill_Type;

constexpr int kCritPercent = 150;
constexpr int kWeaknessPercent = 150;
constexpr int kRoamerDodge = 10;  // percent
constexpr int kComboBlows = 2;
constexpr int kGaugeStep = 10;        ///< what a gauge gains besides the hero's rate
constexpr int kMonsterCounter = 701;  ///< the skill with which every monster strikes back
constexpr int kFollowUp = 308;        ///< the card that adds to the normal attack

/// Empties a gauge that is full.
bool release(Play& play, int& gauge, int full) {
  if (gauge < full) return false;
  gauge = 0;
  play.report.hero.gauges();
  return true;
}

void fill(Play& play, int& gauge, int gain, int full) {
  gauge = std::min(full, gauge + gain);
  play.report.hero.gauges();
}

void woundMonster(Monster& monster, Blow& blow, int damage) {
  damage = std::max(1, damage - amountOf(monster.buffs, BuffId::Hardened));
  blow.shieldLoss = std::min(monster.armour, damage);
  blow.hpLoss = std::min(monster.hp, damage - blow.shieldLoss);
  monster.armour -= blow.shieldLoss;
  monster.hp -= blow.hpLoss;
}

void shatterIce(Play& play, Monster& monster, Blow& blow) {
  blow.metBuff = BuffId::Frozen;
  monster.hp = std::max(0, monster.hp - amountOf(monster.buffs, BuffId::Frozen));
  play.report.monsters.hp(monster, HpMoment::Hp_Update_Buff_BingBao);
  unbuffMonster(play, monster, BuffId::Frozen, EndMoment::ATT_UNDERTACK_END);
}

void land(Play& play, Monster& monster, Blow& blow, const SkillRow& skill, int power) {
  // The client ends buffs at the first blow that it shows on a monster, so only that one may use them up.
  const bool isFirst = !monster.lately.struck;
  if (isFirst && hasBuff(monster.buffs, BuffId::Immune)) {
    blow.metBuff = BuffId::Immune;
    return unbuffMonster(play, monster, BuffId::Immune, EndMoment::ATT_UNDERTACK_END);
  }
  blow.onWeakness = monster.row->ruodian.contains(blow.damageType);
  play.player.publish(BlowLanded{blow.onWeakness});
  int damage = power + damageBonus(play.hero(), blow.damageType, play.sheets);
  if (monster.intent == SkillId::Sleep) damage += wornPoints(play.hero(), EFFECT_ADD_TOUXI_HURT, play.sheets);
  if (blow.onWeakness) damage = damage * kWeaknessPercent / 100;
  if (blow.crit != BlowLuck::None)
    damage =
        damage * kCritPercent / 100 + wornPoints(play.hero(), EFFECT_ATTRIBUTE_BAOJI_HURT_ADD, play.sheets);
  woundMonster(monster, blow, damage);
  if (isFirst && monster.hp > 0 && hasBuff(monster.buffs, BuffId::Frozen)) shatterIce(play, monster, blow);
  if (monster.hp <= 0) return;
  for (const int id : skill.buffids) {
    tagBuff buff = makeBuff(id, power);
    if (skill.id == SkillId::Balance)
      buff.buffCd = int(placedValue(play.hero(), SkillId::Balance, play.sheets));
    buffMonster(play, monster, buff, BuffMoment::Hero_Active_Skill_Added);
  }
}

Clash attackOnce(Play& play, Monster& monster, int extra) {
  tagAdvRoom& gauges = play.run.gauges();
  const HeroStats stats = play.stats();
  const double bonus =
      placedValue(play.hero(), kFollowUp, play.sheets) + deckBonusFor(play, *normalAttackOf(play));
  const int power = int(stats.attack * (100 + bonus) / 100) + extra;
  const bool isCrit = release(play, gauges.critNum, kFullGauge);
  if (!isCrit) fill(play, gauges.critNum, kGaugeStep + stats.crit, kFullGauge);

  Clash clash{strikeMonster(play, monster, *normalAttackOf(play), power,
                            isCrit ? BlowLuck::ByGauge : BlowLuck::None)};
  if (monster.hp <= 0 || !canStrike(monster)) return clash;
  clash.suppressed = release(play, gauges.yazhiNum, kFullCount);
  if (!clash.suppressed) clash.answer = counterOfMonster(play, monster);
  return clash;
}

}  // namespace

Blow strikeMonster(Play& play, Monster& monster, const SkillRow& skill, int power, BlowLuck::Value crit) {
  Blow blow{.from = kHeroGrid, .to = monster.grid, .skill = skill.id, .damageType = skill.shanghaileixing};
  const bool roams = monster.row->leixing == 1 && monster.isAwake();
  if (roams && crit == BlowLuck::None && play.dice.chance(kRoamerDodge)) {
    blow.dodge = BlowLuck::ByChance;
  } else if (power > 0) {
    blow.crit = crit;
    land(play, monster, blow, skill, power);
  }
  monster.lately.struck = true;
  monster.lately.wounded = blow.hpLoss > 0;
  monster.stirred = true;
  if (monster.hp > 0) {
    if (const auto hook = kindOf(play.room()).onHit) hook(play, monster);
    triggerHurtPassives(play, monster);
  }
  return blow;
}

void woundHero(Play& play, Blow& blow, int damage) {
  HeroInfo& hero = play.hero();
  blow.shieldLoss = std::min(hero.huDun, damage);
  blow.hpLoss = std::min(hero.curHP, damage - blow.shieldLoss);
  const bool isFatal = blow.hpLoss == hero.curHP;
  if (isFatal && !std::exchange(play.run.hasFallen, true) && chanceOf(play, Blood::LampKeeper)) --blow.hpLoss;
  hero.huDun -= blow.shieldLoss;
  hero.curHP -= blow.hpLoss;
  if (blow.shieldLoss > 0) play.report.hero.shield(HpMoment::HP_Update_Skill_End);
  if (blow.hpLoss > 0) play.report.hero.hp(HpMoment::HP_Update_Skill_End);
  play.heroHpIsHeld |= blow.hpLoss > 0;
}

Blow strikeHero(Play& play, int from, int skillID, int power) {
  const auto skill = play.sheets.find<SkillRow>(skillID);
  Blow blow{
      .from = from, .to = kHeroGrid, .skill = skillID, .damageType = skill ? int(skill->shanghaileixing) : 0};
  int& gauge = play.run.gauges().dodgeNum;
  const Buffs& buffs = heroBuffs(play);
  if (release(play, gauge, kFullGauge)) {
    blow.dodge = BlowLuck::ByGauge;
  } else if (hasBuff(buffs, BuffId::Immune)) {
    blow.metBuff = BuffId::Immune;
    unbuffHero(play, BuffId::Immune, EndMoment::ATT_UNDERTACK_END);
  } else {
    fill(play, gauge, kGaugeStep + play.stats().dodge, kFullGauge);
    woundHero(play, blow,
              std::max(1, power - amountOf(buffs, BuffId::IronWall) - amountOf(buffs, BuffId::Hardened)));
    // Of blows that overlap the client follows up only one.
    if (!std::exchange(play.heroWasStruck, true)) triggerBloodlines(play, Skill_Condition_Under_Attack_Type);
  }
  return blow;
}

Blow counterOfMonster(Play& play, Monster& monster) {
  if (monster.hp <= 0 || !canStrike(monster) || monster.lately.uncovered) return {};
  if (hasBuff(heroBuffs(play), BuffId::Stealth)) return {};
  triggerPassives(play, monster, Skill_Condition_Retrun_Attack_Type);
  triggerPassives(play, monster, Skill_Condition_Attack_LianBaoYa_Type);
  return strikeHero(play, monster.grid, kMonsterCounter, counterOf(monster));
}

Row<SkillRow> normalAttackOf(Play& play) {
  int id = 0;
  if (play.run.mode == RunMode::Training) {
    id = play.sheets.find<MapTrainRow>(play.run.mapID)->pugong;
  } else if (const auto& births = play.hero().xingzuoXues; !births.empty()) {
    if (const auto constellation = play.sheets.find<ChuangjianRow>(births.front()))
      id = constellation->skillID;
  }
  const auto skill = play.sheets.find<SkillRow>(id);
  return skill ? skill : play.sheets.find<SkillRow>(1);
}

std::vector<Clash> attack(Play& play, Monster& monster) {
  beginTurn(play);
  tagAdvRoom& gauges = play.run.gauges();
  ++gauges.attackNum;
  const bool isCombo = release(play, gauges.lianjiNum, kFullCount);
  if (!isCombo) fill(play, gauges.lianjiNum, 1, kFullCount);
  if (placedValue(play.hero(), kFollowUp, play.sheets) > 0)
    play.report.hero.passiveSkill(Skill_Condition_ByAtt_Type, kFollowUp);
  const int extra = isCombo ? wornPoints(play.hero(), EFFECT_ATTRIBUTE_LIANJI_HURT_ADD, play.sheets) : 0;
  std::vector<Clash> clashes;
  for (int left = isCombo ? kComboBlows : 1; left > 0 && monster.hp > 0 && !play.heroIsDead(); --left)
    clashes.push_back(attackOnce(play, monster, extra));
  play.room().light(monster.grid);
  buryFallen(play);
  playRound(play);
  return clashes;
}

Clash touch(Play& play, Monster& monster) {
  beginTurn(play);
  const Clash clash{strikeMonster(play, monster, *normalAttackOf(play), 0)};
  play.room().light(monster.grid);
  playRound(play);
  return clash;
}

}  // namespace practice::run
