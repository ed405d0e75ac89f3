#include "practice/run/rules/SkillPower.h"

#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

constexpr int kLight = 9;  ///< the damage type
constexpr int kDevotion = 365;
constexpr int kEchoOfLight = 333;

enum Source { Attack, Magic, Mixed, Counter, Regain, Shield, FullShield, LostShield, FullHp };

/// How the row's values make a percentage of the source.
enum Share {
  ByLevel,   ///< `link`
  Fixed,     ///< `link2`, or all of it; `link` means something else
  OnTop,     ///< all of it and `link`
  ByEnergy,  ///< `link2`, and `link` for each point of energy
};

struct PowerRule {
  std::vector<int> skills;
  Source source;
  Share share;
};

/// A card that is not listed does its `link` in percent of the attack.
const PowerRule kRules[] = {
    {{184, 187, 346, 354, 355, 360}, Attack, Fixed},
    {{138, 357}, Attack, OnTop},
    {{203}, Attack, ByEnergy},
    {{232, 309, 310, 311, 313, 315, 316, 334, 337, 361, 364, 369}, Magic, ByLevel},
    {{235, 339}, Magic, Fixed},
    {{237}, Magic, OnTop},
    {{251, 321}, Mixed, ByLevel},
    {{347}, Mixed, ByEnergy},
    {{317, 318, 324, 326, 329, 381}, Counter, ByLevel},
    {{226}, Regain, ByLevel},
    {{245}, Shield, ByLevel},
    {{210, 368}, FullShield, ByLevel},
    {{206}, LostShield, ByLevel},
    {{371}, FullHp, ByLevel},
};

int valueOf(Play& play, Source source) {
  const HeroStats stats = play.stats();
  const int attack = buffed(play, stats.attack, Buff::Sharpened);
  const int magic = buffed(play, stats.magic, Buff::Focused);
  const int shield = play.hero().huDun;
  const int values[] = {attack, magic,           (attack + magic) / 2,     stats.counter, stats.regain,
                        shield, stats.maxShield, stats.maxShield - shield, stats.maxHp};
  return values[source];
}

double percentOf(const SkillRow& skill, Share share, int level, int energy) {
  const double link = skill.links.nth(level);
  const double percents[] = {link, skill.links2.nth(1).valueOr(100), 100 + link,
                             skill.links2.nth(1) + energy * link};
  return percents[share];
}

}  // namespace

int powerOf(Play& play, const SkillRow& skill, int level, int energy) {
  const auto* listed =
      std::ranges::find_if(kRules, [&](const auto& rule) { return holds(rule.skills, int(skill.id)); });
  const PowerRule rule = listed == std::end(kRules) ? PowerRule{{}, Attack, ByLevel} : *listed;
  const double power = valueOf(play, rule.source) * percentOf(skill, rule.share, level, energy) / 100;
  double bonus = deckBonusFor(play, skill);
  if (skill.shanghaileixing == kLight) bonus += placedValue(play.hero(), kDevotion, play.sheets);
  // The client cannot show a second strike after a card, so the echo adds to the card's own blows.
  const int echo = int(placedValue(play.hero(), kEchoOfLight, play.sheets));
  const bool echoes = echo > 0 && skill.shanghaileixing > 0 && play.dice.chance(echo);
  return std::max(1, int(power * (100 + bonus) / 100) + (echoes ? valueOf(play, Magic) : 0));
}

}  // namespace practice::run
