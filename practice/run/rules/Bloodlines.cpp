#include "practice/run/rules/Bloodlines.h"

#include "app/Common/Config/SkillTables.h"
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
  if (combo >= kFullCount || !play.dice.chance(chance)) return false;
  ++combo;
  play.report.gauges(kMoment, grid);
  return true;
}

bool raiseShield(Play& play, int gain, int) {
  const int before = play.hero().huDun;
  gainShield(play, gain, kMoment);
  return play.hero().huDun > before;
}

bool heal(Play& play, int gain, int) {
  if (play.hero().curHP >= play.stats().maxHp) return false;
  changeHp(play, gain, kMoment);
  return true;
}

bool sharpen(Play& play, int percent, int) {
  buffHero(play, {Buff::Sharpened, 3, percent}, BuffMoment::Hero_Role_CiTiao_Added);
  return true;
}

bool cleanse(Play& play, int chance, int) {
  const auto harmful = buffsThat(true, heroBuffs(play), play.sheets);
  if (harmful.empty() || !play.dice.chance(chance)) return false;
  unbuffHero(play, harmful.front(), EndMoment::HERO_ROLE_CITIAO_END);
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
    {22, Skill_Condition_ByRound_Type, cleanse},
};

}  // namespace

void triggerBloodlines(Play& play, Trigger trigger, int grid) {
  if (play.hero().isTrainHero == 1) return;
  std::vector<int> acted;
  for (const XuemaiInfo& owned : play.account.bloodlines.allXuemais) {
    const auto* rule = std::ranges::find(kBloodlines, owned.id, &Bloodline::id);
    const auto row = play.sheets.getXueMaiCT(owned.id);
    if (rule == std::end(kBloodlines) || rule->trigger != trigger || owned.lev == 0 || !row) continue;
    if (rule->act(play, int(double(row->links.nth(owned.lev))), grid)) acted.push_back(owned.id);
  }
  if (!acted.empty()) play.report.bloodlines(trigger, acted);
}

}  // namespace practice::run
