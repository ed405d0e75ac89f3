#pragma once
#include "practice/run/Play.h"

// Buffs of the hero and of monsters. `buffCd` counts rounds; a buff with 0 lasts until something ends it.
namespace practice::run {

using Buffs = std::vector<tagBuff>;

/// A buff with its usual duration and amount. `power` is the attack of whoever causes it.
tagBuff makeBuff(int buffID, int power = 0);
bool hasBuff(const Buffs& buffs, int buffID);
/// Its amount, at least 1; 0 without the buff.
int amountOf(const Buffs& buffs, int buffID);
/// Adds the buff, or replaces the one of its id.
void put(Buffs& buffs, const tagBuff& buff);
/// The ids of the buffs that do harm, or of those that help.
std::vector<int> buffsThat(bool harm, const Buffs& buffs, const Config& sheets);

Buffs& heroBuffs(Play& play);
void buffHero(Play& play, tagBuff buff, BuffMoment moment);
/// Outside a fight, or as the first thing of an exchange.
void buffHeroNow(Play& play, const tagBuff& buff);
void unbuffHero(Play& play, int buffID, EndMoment moment);
void unbuffHeroNow(Play& play, int buffID);

/// `caster`: the cell of a monster; none for the hero.
void buffMonster(Play& play, Monster& monster, const tagBuff& buff, BuffMoment moment, int caster = kNoGrid);
void unbuffMonster(Play& play, Monster& monster, int buffID, EndMoment moment);

/// A round has passed: counts the timed buffs down and ends those that have run out.
void ageHeroBuffs(Play& play);
void ageMonsterBuffs(Play& play, Monster& monster);

}  // namespace practice::run
