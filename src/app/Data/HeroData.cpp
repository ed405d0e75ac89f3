#include "app/Data/HeroData.h"

#include <algorithm>
#include <array>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Colors.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Whole.h"

namespace app {

namespace {

/// What the figure of a skill is made of.
struct Terms {
  const HeroNumbers& hero;
  const SkillRow& skill;
  int level;

  double atk() const { return hero.getToatl_att(); }
  double ele() const { return hero.getToatl_yuansuHurt(); }
  double mix() const { return hero.GetMixedAttack(); }
  double ctr() const { return hero.getToatl_fanjiHurt(); }
  double reg() const { return hero.getAddHudun(); }
  double maxa() const { return hero.getMaxHudunNum(); }
  double cur() const { return hero.base->huDun; }
  double e() const { return playerdata.countInfo.roomCountInfo.energyNum; }
  double d() const { return playerdata.countInfo.roomCountInfo.dodgeNum; }
  double L() const { return skill.links.nth(level); }
  double K() const { return skill.links2.nth(1); }

  /// The part of the shield that is gone, in percent.
  double lostShield() const {
    const double full = maxa();
    return full > 0 ? 100 * (full - cur()) / full : 0;
  }
  /// At its first levels a skill does at least as much as its level.
  double floored(double value) const { return HeroNumbers::getValue(level, value); }
};

/// One value, or a range when `to` is above 0.
struct Figure {
  double from = 0;
  double to = 0;
};

struct FigureRule {
  std::array<int, 10> skills;
  Figure (*figure)(const Terms& t);
};

constexpr FigureRule kDamage[] = {
    {{201, 205, 208, 301, 302, 305, 307, 349, 352, 358},
     [](const Terms& t) -> Figure { return {t.atk() * t.L() / 100}; }},
    {{341, 342, 360, 386}, [](const Terms& t) -> Figure { return {t.atk() * t.K() / 100}; }},
    {{203}, [](const Terms& t) -> Figure { return {t.atk() * (t.K() + t.e() * t.L()) / 100}; }},
    {{204}, [](const Terms& t) -> Figure { return {t.atk() * (t.lostShield() + t.L()) / 100}; }},
    {{206}, [](const Terms& t) -> Figure { return {(t.maxa() - t.cur()) * t.L() / 100}; }},
    {{215},
     [](const Terms& t) -> Figure {
       return {t.atk() * t.L() / 100, t.atk() * 2 * t.L() / 100};
     }},
    {{357},
     [](const Terms& t) -> Figure {
       return {t.atk() * t.K() / 100, t.atk() * (t.K() + t.L()) / 100};
     }},
    {{359},
     [](const Terms& t) -> Figure {
       return {t.atk() * t.L() / 100, t.atk() * 3 * t.L() / 100};
     }},
    {{217, 218, 221}, [](const Terms& t) -> Figure { return {t.mix() * t.L() / 100}; }},
    {{209, 219, 220}, [](const Terms& t) -> Figure { return {t.mix() * t.K() / 100}; }},
    {{347}, [](const Terms& t) -> Figure { return {t.e() * t.mix() * t.L() / 100}; }},
    {{226, 227, 230, 241}, [](const Terms& t) -> Figure { return {t.reg() * t.L() / 100}; }},
    {{228},
     [](const Terms& t) -> Figure {
       return {t.reg() * t.L() / 100, t.reg() * 2 * t.L() / 100};
     }},
    {{245}, [](const Terms& t) -> Figure { return {t.cur() * t.L() / 100}; }},
    {{232, 234, 236, 309, 313, 315, 334, 337, 361, 364},
     [](const Terms& t) -> Figure { return {t.ele() * t.L() / 100}; }},
    {{235}, [](const Terms& t) -> Figure { return {t.ele() * t.K() / 100}; }},
    {{231},
     [](const Terms& t) -> Figure {
       return {t.ele() * t.K() / 100, t.ele() * (t.K() + t.L()) / 100};
     }},
    {{237},
     [](const Terms& t) -> Figure {
       return {t.ele() * t.L() / 100, t.ele() * 10 * t.L() / 100};
     }},
    {{310, 311}, [](const Terms& t) -> Figure { return {t.floored(t.ele() * t.L() / 100)}; }},
    // The less energy is left, the harder it strikes.
    {{316}, [](const Terms& t) -> Figure { return {t.ele() * t.L() * std::max(1.0, 3 - t.e()) / 100}; }},
    {{333, 339}, [](const Terms& t) -> Figure { return {t.ele()}; }},
    {{318, 324, 329, 331, 332, 375, 381, 382, 384},
     [](const Terms& t) -> Figure { return {t.ctr() * t.L() / 100}; }},
    {{323, 325}, [](const Terms& t) -> Figure { return {t.ctr() * t.K() / 100}; }},
    {{317, 378}, [](const Terms& t) -> Figure { return {t.ctr() * (t.L() + t.d()) / 100}; }},
};

constexpr FigureRule kShield[] = {
    {{311}, [](const Terms& t) -> Figure { return {t.floored(t.ele() * t.L() / 100)}; }},
    {{251, 321}, [](const Terms& t) -> Figure { return {t.floored(t.mix() * t.L() / 100)}; }},
    {{322}, [](const Terms& t) -> Figure { return {t.floored(t.atk() * t.L() / 100)}; }},
    {{326}, [](const Terms& t) -> Figure { return {t.floored(t.ctr() * t.L() / 100)}; }},
    {{338}, [](const Terms& t) -> Figure { return {t.reg() * t.L() / 100}; }},
    {{353}, [](const Terms& t) -> Figure { return {t.atk() * t.L() / 100}; }},
    {{368}, [](const Terms& t) -> Figure { return {t.maxa() * t.L() / 100}; }},
    {{369}, [](const Terms& t) -> Figure { return {t.ele() * t.L() / 100}; }},
    {{385}, [](const Terms& t) -> Figure { return {t.ctr() * t.L() / 100}; }},
};

constexpr FigureRule kExtraDamage[] = {
    {{308}, [](const Terms& t) -> Figure { return {t.floored(t.atk() * t.L() / 100)}; }},
};

template <size_t N>
const FigureRule* ruleOf(int skill, const FigureRule (&rules)[N]) {
  for (const FigureRule& rule : rules)
    if (std::ranges::find(rule.skills, skill) != rule.skills.end()) return &rule;
  return nullptr;
}

std::string written(const Figure& figure) {
  std::string text = std::to_string(floorWhole(figure.from));
  if (figure.to > 0) text += "-" + std::to_string(floorWhole(figure.to));
  return text;
}

enum ValueForm { Percent = 1, NoValue = 2 };  // column `baifenbi`

/// Nothing at level 0: a skill that can be learnt has no value yet, and no lone "%" either.
std::string valueAt(const SkillRow& skill, int level) {
  const std::string value = skill.links.nth(level).text();
  return value.empty() || skill.baifenbi != Percent ? value : value + "%";
}

std::string colouredValueAt(const SkillRow& skill, int level) {
  const std::string value = valueAt(skill, level);
  if (value.empty()) return {};
  return "<div fontcolor=" + std::string(HeroData::getColorBy_skId(skill)) + ">" + value + "</div>";
}

/// The level that is meant: 0 stands for the hero's own.
int resolve(const HeroRecord& hero, int skillID, int level) {
  if (level > 0) return level;
  const auto card = hero.getZjInfoById(skillID);
  return card ? card->skillLev : 0;
}

}  // namespace

SkillExplanation HeroData::getTheSkExplain(int skillID, int level) const {
  const auto skill = config.getSkill(skillID);
  if (!skill) return {};
  level = resolve(*this, skillID, level);
  return {creatExplain(*skill, level), creatExpainHurt(*skill, level), creatExpainNextLv(*skill, level + 1)};
}

std::string HeroData::getTheSkExplain_nowAndNextLv(int skillID, int level) const {
  const auto skill = config.getSkill(skillID);
  if (!skill) return {};
  level = resolve(*this, skillID, level);
  std::string text = creatExplain(*skill, level);
  if (level + 1 <= skill->lvmax) text += "\n" + creatExplain_nextLv(*skill, level + 1);
  return text;
}

std::string HeroData::creatExplain(const SkillRow& skill, int level) {
  if (skill.baifenbi == NoValue) return skill.explainT.nth(1);
  return skill.explainT.nth(1) + colouredValueAt(skill, level) + skill.explainT.nth(2);
}

std::string HeroData::creatExpainHurt(const SkillRow& skill, int level) const {
  const std::string& keyword = skill.explainUT.nth(1);
  const Terms terms{*this, skill, level};
  if (keyword == "伤害") {
    const FigureRule* rule = ruleOf(skill.id, kDamage);
    return written(rule ? rule->figure(terms) : Figure{terms.atk()});
  }
  if (keyword == "回盾" || keyword == "附加伤害") {
    const FigureRule* rule = keyword == "回盾" ? ruleOf(skill.id, kShield) : ruleOf(skill.id, kExtraDamage);
    return written(rule ? rule->figure(terms) : Figure{});
  }
  return keyword;
}

std::string HeroData::creatExpainNextLv(const SkillRow& skill, int level) {
  if (level > skill.lvmax) return "MAX";
  return skill.explainUIT.nth(1) + valueAt(skill, level) + " " + skill.explainUIT.nth(2);
}

std::string HeroData::creatExplain_nextLv(const SkillRow& skill, int level) {
  return skill.explainUIT.nth(1) + colouredValueAt(skill, level) + skill.explainUIT.nth(2);
}

std::string_view HeroData::getColorBy_skId(const SkillRow& skill) {
  return skTipColor::byCode(skill.yanse);
}

}  // namespace app
