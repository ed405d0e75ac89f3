#pragma once
#include "app/Common/Config/Config.h"
#include "practice/Account.h"

// A hero's numbers as the server reckons them.
namespace practice {

/// With his buffs. Each equals the figure that the client shows; `AgreementTest` compares them. Only what
/// today's sheets never give a hero is left out here: buffs that change his hit points, dodge or critical
/// hits, and inherited damage.
struct HeroStats {
  int maxHp;
  int maxShield;
  int regain;  ///< shield regained each round
  int attack;
  int magic;
  int counter;
  int crit;   ///< percent
  int dodge;  ///< percent
  int maxEnergy;
};

HeroStats statsOf(const HeroInfo& hero, const Account& account, const Config& sheets);

/// The points that all his equipment has of an attribute.
int wornPoints(const HeroInfo& hero, eEffect_Attribute attribute, const Config& sheets);
/// What equipment and profession add to a blow of a damage type, 1 to 9.
int damageBonus(const HeroInfo& hero, int damageType, const Config& sheets);
/// The value of a skill at its level while the hero has it in his deck or as a talent; else 0.
double placedValue(const HeroInfo& hero, int skillID, const Config& sheets);
/// The value of a bloodline at the family's level; 0 while it is locked.
int bloodlineValue(const Account& account, int id, const Config& sheets);

}  // namespace practice
