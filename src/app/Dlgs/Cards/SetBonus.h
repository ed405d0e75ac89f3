#pragma once
#include <array>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "app/Network/messages/Buffs.h"

// Cards of one kind, or of one damage type, form a set. A set is known by its row in the sheet of set
// bonuses.

namespace app {

inline constexpr int kSetTiers = 3;
/// The cards that each tier takes.
using TierCounts = std::array<int, kSetTiers>;
inline constexpr TierCounts kRunTiers{3, 6, 8};
inline constexpr TierCounts kBeforeRunTiers{3, 6, 9};

constexpr int setOfKind(int kind) {
  return kind;
}
constexpr int setOfDamage(int damageType) {
  return 10 + damageType;
}

/// 1 to 3, or 0 below the first.
int tierOfCount(int cards, const TierCounts& tiers = kRunTiers);
/// How many of these skills belong to each set.
std::map<int, int> countSets(std::span<const int> skillIDs);
/// The bonuses that they earn, kinds first: `effectVal` is the value of the tier, `buffCd` the number of
/// cards.
std::vector<tagBuff> setBonuses(std::span<const int> skillIDs, const TierCounts& tiers = kRunTiers);

/// The tier that the current hero's buffs show for a set; 0 without its buff.
int tierOfHero(int set);
/// Before a run the third tier takes nine cards, and a damage type may name a condition.
enum class SetWording { InRun, BeforeRun };
/// "6 张火：火伤害提高20%". Empty for a set without a row.
std::string GetShuoMing(int set, int tier, SetWording wording = SetWording::InRun);

}  // namespace app
