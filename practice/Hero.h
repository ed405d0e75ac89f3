#pragma once
#include <vector>

#include "practice/HeroStats.h"
#include "practice/Player.h"

// How a hero grows and changes.
namespace practice {

/// Adds experience. Returns what the new levels brought, in the order of `HeroInfo::liveupPoints`; empty when
/// he did not rise.
std::vector<int> gainExperience(HeroInfo& hero, int num, const Account& account, const Config& sheets);

/// Gives him the skills that the family's stars in his profession have opened, at their levels.
void teachProfessionSkills(HeroInfo& hero, const Account& account, const Config& sheets);

/// Sends what he wears after a change, and cuts his life and shield to what that allows.
void tellEquipment(Player& player, HeroInfo& hero);

}  // namespace practice
