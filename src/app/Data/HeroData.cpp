/*
 * Turns a row of the skill table into the texts shown to the player: the description, the present
 * figure and the next level. A figure is found in two steps: the keyword of the row picks a table
 * of rules, then the skill's id picks the rule, which computes a value or a range. Figures depend
 * on the hero's current numbers and on the room counters in `playerdata`, so a text must be built
 * again when either changes. Descriptions and next-level texts need the row and a level, but no
 * hero.
 */
#include "app/Data/HeroData.h"

#include <algorithm>
#include <array>
#include <span>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Colors.h"
#include "app/Common/RoundDown.h"
#include "app/Data/PlayerData.h"

namespace app {

namespace {

/// What the figure of a skill is made of.
struct Terms {
  // Both references are borrowed, so a `Terms` must not outlive the call that it is built for.
  const HeroNumbers& hero;
  const SkillRow& skill;
  int level;

  // The numbers are functions so that the rules below can name them as template arguments, and a
  // rule computes just those it uses.
  double attack() const { return hero.getToatl_att(); }
  double magic() const { return hero.getToatl_yuansuHurt(); }
  double mixed() const { return hero.GetMixedAttack(); }
  double counter() const { return hero.getToatl_fanjiHurt(); }
  double regained() const { return hero.getAddHudun(); }
  double shield() const { return hero.base->huDun; }
  double fullShield() const { return hero.getMaxHudunNum(); }
  double energy() const { return playerdata.countInfo.roomCountInfo.energyNum; }
  double dodges() const { return playerdata.countInfo.roomCountInfo.dodgeNum; }

  /// The two percentages of a skill: one grows with its level, the other never changes.
  double growing() const { return skill.links.nth(level); }
  double fixed() const { return skill.links2.nth(1); }

  /// The part of the shield that is gone, in percent.
  double lostShield() const {
    // With a full shield of 80 and 20 left this gives 75. A hero whose full shield is 0 has lost
    // nothing; the check also avoids dividing by zero.
    const double full = fullShield();
    return full > 0 ? 100 * (full - shield()) / full : 0;
  }
};

/// One value, or a range when `to` is above 0.
struct Figure {
  double from = 0;
  double to = 0;
};

using Number = double (Terms::*)() const;

/// A number of the hero as it is.
template <Number number>
Figure whole(const Terms& t) {
  // Leaving out the second value keeps `to` at 0, which marks a single value.
  return {(t.*number)()};
}
/// So many percent of it.
template <Number number, Number percent = &Terms::growing>
Figure share(const Terms& t) {
  return {(t.*number)() * (t.*percent)() / 100};
}
/// The same; but at its first levels a skill does at least as much as its level.
template <Number number>
Figure shareOrLevel(const Terms& t) {
  return {HeroNumbers::getValue(t.level, share<number>(t).from)};
}
/// From a share to a multiple of it.
template <Number number, int times>
Figure shareUpTo(const Terms& t) {
  const double least = share<number>(t).from;
  // A share of 12 with `times` 3 becomes 12 to 36. A share of 0 makes `to` 0 as well, and a single
  // 0 is written.
  return {least, times * least};
}
/// From the fixed share to both together.
template <Number number>
Figure bothShares(const Terms& t) {
  // With an attack of 100, a fixed 50 and a growing 30 percent the range is 50 to 80.
  const double least = share<number, &Terms::fixed>(t).from;
  return {least, least + share<number>(t).from};
}

struct FigureRule {
  // Places that a rule leaves out are filled with 0, so 0 must not be used as the id of a skill.
  // More than ten ids need a larger array or a second rule.
  std::array<int, 10> skills;
  Figure (*figure)(const Terms& t);
};

// Within a table an id belongs in one rule, since the first match wins. It may stand in different
// tables, as 311 does here and in `kShield`: the keyword of the row decides which table is asked.
constexpr FigureRule kDamage[] = {
    {{201, 205, 208, 301, 302, 305, 307, 349, 352, 358}, share<&Terms::attack>},
    {{341, 342, 360, 386}, share<&Terms::attack, &Terms::fixed>},
    {{215}, shareUpTo<&Terms::attack, 2>},
    {{359}, shareUpTo<&Terms::attack, 3>},
    {{357}, bothShares<&Terms::attack>},
    {{203},
     [](const Terms& t) -> Figure { return {t.attack() * (t.fixed() + t.energy() * t.growing()) / 100}; }},
    {{204}, [](const Terms& t) -> Figure { return {t.attack() * (t.lostShield() + t.growing()) / 100}; }},

    {{217, 218, 221}, share<&Terms::mixed>},
    {{209, 219, 220}, share<&Terms::mixed, &Terms::fixed>},
    {{347}, [](const Terms& t) -> Figure { return {t.energy() * t.mixed() * t.growing() / 100}; }},

    {{226, 227, 230, 241}, share<&Terms::regained>},
    {{228}, shareUpTo<&Terms::regained, 2>},
    {{245}, share<&Terms::shield>},
    {{206}, [](const Terms& t) -> Figure { return {(t.fullShield() - t.shield()) * t.growing() / 100}; }},

    {{232, 234, 236, 309, 313, 315, 334, 337, 361, 364}, share<&Terms::magic>},
    {{235}, share<&Terms::magic, &Terms::fixed>},
    {{237}, shareUpTo<&Terms::magic, 10>},
    {{231}, bothShares<&Terms::magic>},
    {{310, 311}, shareOrLevel<&Terms::magic>},
    {{333, 339}, whole<&Terms::magic>},
    // The less energy is left, the harder it strikes.
    {{316},
     [](const Terms& t) -> Figure {
       // The factor is 3 without energy, 2 with one point, and 1 from two points on.
       return {t.magic() * t.growing() * std::max(1.0, 3 - t.energy()) / 100};
     }},

    {{318, 324, 329, 331, 332, 375, 381, 382, 384}, share<&Terms::counter>},
    {{323, 325}, share<&Terms::counter, &Terms::fixed>},
    {{317, 378}, [](const Terms& t) -> Figure { return {t.counter() * (t.growing() + t.dodges()) / 100}; }},
};

constexpr FigureRule kShield[] = {
    {{311}, shareOrLevel<&Terms::magic>},  {{251, 321}, shareOrLevel<&Terms::mixed>},
    {{322}, shareOrLevel<&Terms::attack>}, {{326}, shareOrLevel<&Terms::counter>},
    {{338}, share<&Terms::regained>},      {{353}, share<&Terms::attack>},
    {{368}, share<&Terms::fullShield>},    {{369}, share<&Terms::magic>},
    {{385}, share<&Terms::counter>},
};

constexpr FigureRule kExtraDamage[] = {
    {{308}, shareOrLevel<&Terms::attack>},
};

// The value 0 is still written, so the text becomes "0" and not an empty string.
Figure nothing(const Terms&) {
  return {};
}

/// The words that a figure takes the place of. Skills without a rule share one.
struct FigureKind {
  std::string_view keyword;
  std::span<const FigureRule> rules;
  Figure (*otherwise)(const Terms& t);
};
// The keywords are compared with the text of the column `explainUT` and must match it exactly.
constexpr FigureKind kFigureKinds[] = {
    {"伤害", kDamage, whole<&Terms::attack>},
    {"回盾", kShield, nothing},
    {"附加伤害", kExtraDamage, nothing},
};

Figure figureOf(const FigureKind& kind, const Terms& terms) {
  for (const FigureRule& rule : kind.rules)
    if (std::ranges::count(rule.skills, int(terms.skill.id))) return rule.figure(terms);
  return kind.otherwise(terms);
}

std::string written(const Figure& figure) {
  // Rounding happens here, after all the arithmetic, and for each end by itself: 12.5 to 25 is
  // written "12-25".
  std::string text = std::to_string(roundDown(figure.from));
  if (figure.to > 0) text += "-" + std::to_string(roundDown(figure.to));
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
  // Without a value there must be no empty coloured tag in the rich text.
  if (value.empty()) return {};
  return "<div fontcolor=" + std::string(HeroData::getColorBy_skId(skill)) + ">" + value + "</div>";
}

/// The level that is meant: 0 stands for the hero's own.
int resolve(const HeroRecord& hero, int skillID, int level) {
  if (level > 0) return level;
  const auto card = hero.getZjInfoById(skillID);
  // A skill that he does not have is at level 0, which the texts show without a value.
  return card ? card->skillLev : 0;
}

}  // namespace

SkillExplanation HeroData::getTheSkExplain(int skillID, int level) const {
  const auto skill = config.find<SkillRow>(skillID);
  if (!skill) return {};
  level = resolve(*this, skillID, level);
  // The level has been resolved by now, so a skill not yet learnt, at level 0, gets level 1 as its
  // next one.
  return {creatExplain(*skill, level), creatExpainHurt(*skill, level), creatExpainNextLv(*skill, level + 1)};
}

std::string HeroData::getTheSkExplain_nowAndNextLv(int skillID, int level) const {
  const auto skill = config.find<SkillRow>(skillID);
  if (!skill) return {};
  level = resolve(*this, skillID, level);
  std::string text = creatExplain(*skill, level);
  // At the top level the second line is left out, whereas `creatExpainNextLv` writes "MAX" there.
  if (level + 1 <= skill->lvmax) text += "\n" + creatExplain_nextLv(*skill, level + 1);
  return text;
}

std::string HeroData::creatExplain(const SkillRow& skill, int level) {
  // For these skills the first part is the whole description, and no second part follows.
  if (skill.baifenbi == NoValue) return skill.explainT.nth(1);
  return skill.explainT.nth(1) + colouredValueAt(skill, level) + skill.explainT.nth(2);
}

SkillTip HeroData::creatExplain1(const SkillRow& skill, int level) const {
  // The level is used as it is passed: here 0 does not stand for the hero's own level.
  return {creatExplain(skill, level), creatExpainHurt(skill, level)};
}

std::string HeroData::creatExpainHurt(const SkillRow& skill, int level) const {
  const std::string keyword = skill.explainUT.nth(1);
  for (const FigureKind& kind : kFigureKinds)
    if (kind.keyword == keyword) return written(figureOf(kind, {*this, skill, level}));
  // Text that is not a keyword is shown as it stands in the table.
  return keyword;
}

std::string HeroData::creatExpainNextLv(const SkillRow& skill, int level) {
  // The argument is already the next level: with a top level of 3, a hero at 3 asks for 4 and gets
  // "MAX".
  if (level > skill.lvmax) return "MAX";
  return skill.explainUIT.nth(1) + valueAt(skill, level) + " " + skill.explainUIT.nth(2);
}

std::string HeroData::creatExplain_nextLv(const SkillRow& skill, int level) {
  // The top level is not checked here, so the caller has to do it first.
  return skill.explainUIT.nth(1) + colouredValueAt(skill, level) + skill.explainUIT.nth(2);
}

std::string_view HeroData::getColorBy_skId(const SkillRow& skill) {
  return skTipColor::byCode(skill.yanse);
}

}  // namespace app
