#pragma once
#include "app/Common/Config/Config.h"
#include "practice/Account.h"
#include "practice/Player.h"

// The heroes of the hall.
namespace practice {

inline constexpr size_t kHallSeats = 20;
inline constexpr int kGuardianSlots = 9;

/// The combat power of a hall hero with these numbers.
int powerOf(const Attr8& numbers);

/// What the current hero would be in the hall, with what he wears.
HallOffer offerFor(const HeroInfo& hero, const Account& account, const Config& sheets);

/// Null for somebody who is not in the hall.
std::shared_ptr<HallHero> findHallHero(const Account& account, uint32_t onlyID);

/// The number of a hall hero that counts in a guardian slot, from 1.
int worthAsGuardian(const HallHero& hero, int slot);
/// What a slot makes of its guardian, as the client shows it: the first six an aptitude, the others a
/// percentage of the idle rewards. 0 without a guardian.
int guardianBonus(const Account& account, int slot, const Config& sheets);

/// Counts a piece into a hall hero's numbers and power or, with the sign -1, out of them.
void reckonPiece(HallHero& hero, const WornEquip& piece, int sign, const Config& sheets);

/// Sends the line-ups with the score and the chosen formations.
void tellLineups(Player& player);

}  // namespace practice
