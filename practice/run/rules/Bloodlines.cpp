/*
 * Applies the family's bloodlines to the hero. The rest builds on `bloodValue`, where 0 means that
 * a bloodline has no effect. Some change a number through `raisedBy` and `chanceOf`, some act from
 * `kBloodlines` when `triggerBloodlines` meets their trigger, and some become attributes of the
 * hero in `inheritBloodlines`.
 */
#include "practice/run/rules/Bloodlines.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Data/Lists.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum Passive_Skill_Type;
constexpr HpMoment kMoment = HpMoment::Hp_Update_XueMai_CiTiao;

// Each is given its value at the bloodline's level, and says whether it has acted.

bool buildCombo(Play& play, int chance, int grid) {
  int& combo = play.run.gauges().lianjiNum;
  // A full gauge is checked before the dice, so no roll is spent on it.
  if (combo >= kFullCount || !play.dice.chance(chance)) return false;
  ++combo;
  play.report.hero.gauges(kMoment, grid);
  return true;
}

bool raiseShield(Play& play, int gain, int) {
  const int before = play.hero().huDun;
  gainShield(play, gain, kMoment);
  // The shield is compared with its old value, so a gain that adds nothing does not count as an
  // act.
  return play.hero().huDun > before;
}

bool heal(Play& play, int gain, int) {
  if (play.hero().curHP >= play.stats().maxHp) return false;
  changeHp(play, gain, kMoment);
  return true;
}

bool sharpen(Play& play, int percent, int) {
  buffHero(play, {BuffId::AttackUp, 3, percent}, BuffMoment::Hero_Role_CiTiao_Added);
  return true;
}

bool cleanse(Play& play, int chance, int) {
  const auto harmful = buffsThat(true, heroBuffs(play), play.sheets);
  if (harmful.empty() || !play.dice.chance(chance)) return false;
  // One buff goes per call, the first harmful one in the list.
  unbuffHero(play, harmful.front(), EndMoment::HERO_ROLE_CITIAO_END);
  return true;
}

bool harden(Play& play, int chance, int) {
  if (play.heroIsDead() || hasBuff(heroBuffs(play), BuffId::Hardened) || !play.dice.chance(chance))
    return false;
  // The hero's regain serves as the power: with 50, the rule for Hardened gives 1 + 50 * 30 / 100
  // = 16 for three rounds. A buff still held is not renewed.
  buffHero(play, makeBuff(BuffId::Hardened, play.stats().regain), BuffMoment::Hero_Role_CiTiao_Added);
  return true;
}

struct Bloodline {
  int id;
  Trigger trigger;
  bool (*act)(Play&, int value, int grid);
};

/// The bloodlines that act during a run.
constexpr Bloodline kBloodlines[] = {
    {5, Skill_Condition_Dug_A_Soil_Type, buildCombo}, {16, Skill_Condition_Dug_A_Soil_Type, raiseShield},
    {19, Skill_Condition_Monster_Die_Type, heal},     {21, Skill_Condition_Enter_NewMap_Type, sharpen},
    {22, Skill_Condition_ByRound_Type, cleanse},      {13, Skill_Condition_Under_Attack_Type, harden},
};

/// The client leaves these out of its figures, so they reach it as inherited attributes.
constexpr std::pair<int, eEffect_Attribute> kAttributes[] = {
    {1, eEffect_Attribute::EFFECT_ATTRIBUTE_HP},
    {2, eEffect_Attribute::EFFECT_ATTRIBUTE_PHYSICAL_ATTACK},
    {3, eEffect_Attribute::EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU},
    {4, eEffect_Attribute::EFFECT_ATTRIBUTE_REFUN_ATTACK},
    {6, eEffect_Attribute::EFFECT_ATTRIBUTE_HUJIA_ZENGFU},
};

/// What the heroes have been given of them.
struct Inherited {
  std::map<std::pair<uint32_t, int>, int> byHeroAndBloodline;
};

}  // namespace

int bloodValue(Play& play, Blood bloodline) {
  return play.hero().isTrainHero == 1 ? 0 : bloodlineValue(play.account, int(bloodline), play.sheets);
}

int raisedBy(Play& play, Blood bloodline, int amount) {
  // Integer division drops the fraction: 50 raised by 15 percent gives 50 + 750 / 100 = 57.
  return amount + amount * bloodValue(play, bloodline) / 100;
}

bool chanceOf(Play& play, Blood bloodline) {
  const int percent = bloodValue(play, bloodline);
  return percent > 0 && play.dice.chance(percent);
}

// `byHeroAndBloodline` remembers what was added before, so just the difference is added: with 10
// given and a value of 15, the attribute gains 5. An equal or lower value changes nothing, and
// nothing is taken back.
void inheritBloodlines(Play& play) {
  bool rose = false;
  for (const auto [id, attribute] : kAttributes) {
    int& given = play.account.own<Inherited>().byHeroAndBloodline[{play.hero().onlyID, id}];
    const int gain = bloodValue(play, Blood(id)) - given;
    if (gain <= 0) continue;
    given += gain;
    play.hero().jichengAttrs.jichengAttrs[attribute] += gain;
    rose = true;
  }
  if (rose) play.report.hero.inheritance();
}

void completeBloodline(Play& play, int id) {
  XuemaiInfo* bloodline = play.account.bloodline(id);
  const auto row = play.sheets.find<XueMaiCTRow>(id);
  if (!bloodline || bloodline->lev >= row->levelmax) return;
  // The cost is looked up by the next level. One call raises one level at most, and surplus
  // fragments stay.
  const int needed = row->cailiaos.nth(bloodline->lev + 1);
  if (bloodline->pieceNum < needed) return;
  bloodline->pieceNum -= needed;
  ++bloodline->lev;
  play.player.tell(BloodlineChanged{*bloodline});
}

void triggerBloodlines(Play& play, Trigger trigger, int grid) {
  std::vector<int> acted;
  for (const Bloodline& rule : kBloodlines) {
    // 0 stands for another trigger as well as for a bloodline without a value, so `act` can rely
    // on a value above 0. Those that return true are reported together, in the order of the table.
    const int value = rule.trigger == trigger ? bloodValue(play, Blood(rule.id)) : 0;
    if (value > 0 && rule.act(play, value, grid)) acted.push_back(rule.id);
  }
  if (!acted.empty()) play.report.hero.bloodlines(trigger, acted);
}

}  // namespace practice::run
