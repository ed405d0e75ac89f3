/*
 * Works out the strength of a card as a single number. powerOf finds the card's rule in kRules,
 * takes the hero's value that the rule names as source, multiplies it by the percentage that the
 * rule's function makes of Terms, and adds bonuses and the echo. Some of these functions roll
 * dice, so two calls can differ; castSkill calls powerOf once and uses the result for the whole
 * cast.
 */
#include "practice/run/rules/SkillPower.h"

#include "practice/run/rules/Cards.h"

namespace practice::run {

namespace {

constexpr int kLight = 9;  ///< the damage type
constexpr int kDevotion = 365;

// The order must match the array in valueOf, which is indexed by it. Mixed has no place there and
// must stay last.
enum Source { Attack, Magic, Counter, Regain, Shield, FullShield, LostShield, FullHp, Mixed };

/// What a card's percentage of its source is made of.
struct Terms {
  Play& play;
  double link;   ///< the row's value at the card's level
  double fixed;  ///< its `link2`, or 100
  int spent;     ///< energy
};

double byLevel(const Terms& it) {
  return it.link;
}

/// `link` means something else.
double fixed(const Terms& it) {
  return it.fixed;
}

double onTop(const Terms& it) {
  return it.fixed + it.link;
}

double upToOnTop(const Terms& it) {
  // With fixed 100 and link 50 this runs from 100 up to 150.
  return it.fixed + it.play.dice.roll(0, int(it.link));
}

// One roll between link and its multiple: link 40 with times 3 lies between 40 and 120.
template <int times>
double upToTimes(const Terms& it) {
  return it.play.dice.roll(int(it.link), times * int(it.link));
}

double maybeDoubled(const Terms& it) {
  // Here link is the chance of doubling, not a percentage of damage.
  return it.play.dice.chance(int(it.link)) ? 2 * it.fixed : it.fixed;
}

double byEnergySpent(const Terms& it) {
  return it.spent * it.link;
}

double onTopByEnergySpent(const Terms& it) {
  return it.fixed + byEnergySpent(it);
}

double byEnergyMissing(const Terms& it) {
  constexpr int kMostTimes = 3;
  // Less energy gives more: 0 left makes three times the link, 1 makes two, and 2 or more make
  // one. castSkill asks before payFor, so the gauge still holds the card's cost.
  return it.link * std::max(1, kMostTimes - it.play.run.gauges().energyNum);
}

double withDodgeGauge(const Terms& it) {
  return it.link + it.play.run.gauges().dodgeNum;
}

double withLostShield(const Terms& it) {
  const int full = it.play.stats().maxShield;
  // Adds the percentage of the shield that is gone: 10 left of 40 with link 50 gives 125. A hero
  // without a maximum shield gets the link alone, which avoids dividing by zero.
  return it.link + (full > 0 ? 100.0 * (full - it.play.hero().huDun) / full : 0);
}

struct PowerRule {
  std::vector<int> skills;
  Source source;
  double (*percent)(const Terms&);
};

/// A card that is not listed does its `link` in percent of the attack.
const PowerRule kRules[] = {
    {{187, 346, 354, 355, 360}, Attack, fixed},
    {{138}, Attack, onTop},
    {{357}, Attack, upToOnTop},
    {{215}, Attack, upToTimes<2>},
    {{359}, Attack, upToTimes<3>},
    {{184}, Attack, maybeDoubled},
    {{203}, Attack, onTopByEnergySpent},
    {{204}, Attack, withLostShield},
    {{232, 309, 310, 311, 313, 315, 334, 337, 361, 364, 369}, Magic, byLevel},
    {{235, 339}, Magic, fixed},
    {{237}, Magic, upToTimes<10>},
    {{316}, Magic, byEnergyMissing},
    {{251, 321}, Mixed, byLevel},
    {{347}, Mixed, byEnergySpent},
    {{318, 324, 326, 329, 381}, Counter, byLevel},
    {{317}, Counter, withDodgeGauge},
    {{226}, Regain, byLevel},
    {{245}, Shield, byLevel},
    {{210, 368}, FullShield, byLevel},
    {{206}, LostShield, byLevel},
    {{371}, FullHp, byLevel},
};

double valueOf(Play& play, Source source) {
  const HeroStats stats = play.stats();
  // Must return before the array is indexed. Attack 30 and magic 25 give 27.5; the half is kept
  // until powerOf rounds.
  if (source == Mixed) return (stats.attack + stats.magic) / 2.0;
  const int shield = play.hero().huDun;
  const int values[] = {stats.attack,
                        stats.magic,
                        stats.counter,
                        stats.regain,
                        shield,
                        stats.maxShield,
                        stats.maxShield - shield,
                        stats.maxHp};
  return values[source];
}

}  // namespace

int powerOf(Play& play, const SkillRow& skill, int level, int energy) {
  const auto* listed =
      std::ranges::find_if(kRules, [&](const auto& rule) { return holds(rule.skills, int(skill.id)); });
  const PowerRule rule = listed == std::end(kRules) ? PowerRule{{}, Attack, byLevel} : *listed;
  // Without a `link2` the fixed part is 100, so such a card does its whole source.
  const Terms terms{play, skill.links.nth(level), skill.links2.nth(1).valueOr(100), energy};
  const double power = valueOf(play, rule.source) * rule.percent(terms) / 100;
  double bonus = deckBonusFor(play, skill);
  // Bonuses are summed, not multiplied: 10 from the deck and 20 from here make 130 percent.
  if (skill.shanghaileixing == kLight) bonus += placedValue(play.hero(), kDevotion, play.sheets);
  // The client cannot show a second strike after a card, so the echo adds to the card's own blows.
  const int echo = int(placedValue(play.hero(), SkillId::EchoOfLight, play.sheets));
  // A card without a damage type, such as one that only shields, gets no echo.
  const bool echoes = echo > 0 && skill.shanghaileixing > 0 && play.dice.chance(echo);
  // Rounded down once, at the end: 45.5 at 130 percent is 59.15 and becomes 59. The echo is added
  // after the bonus and is not raised by it. The floor of 1 also holds for shields and healing.
  return std::max(1, int(power * (100 + bonus) / 100) + (echoes ? play.stats().magic : 0));
}

}  // namespace practice::run
