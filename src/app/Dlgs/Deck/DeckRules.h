#pragma once
#include <array>
#include <span>
#include <vector>

#include "app/Dlgs/Cards/Card.h"

// What the deck dialogs work out from the hero's cards and the run's offers.

namespace app {

/// The skills on the bar, by slot.
std::vector<int> deckSkills();
/// Whether the pack holds a card whose skill the deck lacks, however full that is.
bool hasCardForDeck(std::span<const Card> pack, std::span<const int> deck);

/// The merge mark of an offer: the owned copies of level 1, or 3 if there are only copies of level 2.
int GetSkillCount(std::span<const Card> pack, int skillID);
/// For each bonus offer the tier of the set that opened it; 0 where it has no background.
std::array<int, kBonusOffers> bonusOfferTiers(std::span<const int> deck, std::span<const int> offers);

/// Whether the deck has a card for each entry of a profession's list of kinds.
bool isActiveArm(std::span<const int> neededKinds, std::span<const int> deck);
/// Whether it does so for any profession that the current hero may take up.
bool unlocksProfession(std::span<const int> deck);

/// The `Quantity` of whichever of attack, magic and counter grows most; 0 if none grows.
int dominantGrowth(std::span<const int> liveupPoints);

}  // namespace app
