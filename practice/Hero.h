#pragma once
#include <vector>

#include "app/Common/Config/Config.h"
#include "practice/Player.h"

// A hero's numbers as the server reckons them, and how he grows.
namespace practice {

/// `maxHp` and `maxEnergy` equal the client's figures. The others leave out the passives of professions.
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

/// The value of a skill at its level while the hero has it in his deck or as a talent; else 0.
double placedValue(const HeroInfo& hero, int skillID, const Config& sheets);

/// The value of a bloodline at the family's level; 0 while it is locked.
int bloodlineValue(const Account& account, int id, const Config& sheets);

/// Adds experience. Returns what the new levels brought, in the order of `HeroInfo::liveupPoints`; empty when
/// he did not rise.
std::vector<int> gainExperience(HeroInfo& hero, int num, const Config& sheets);

/// Sends what he wears after a change, and cuts his life and shield to what that allows.
void tellEquipment(Player& player, HeroInfo& hero);

}  // namespace practice
