/*
 * Works out hints and rules from the hero's cards, the deck and the run's offers. The functions
 * keep no state: `deckSkills` and `unlocksProfession` read the shared game data, the others use
 * only their arguments and the set rules.
 */
#include "app/Dlgs/Deck/DeckRules.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Cards/SetBonus.h"

namespace app {

std::vector<int> deckSkills() {
  std::vector<int> skills;
  for (const auto& [slot, card] : playerdata.pveMapInfo.skillBar)
    if (card) skills.push_back(card->skillID);
  return skills;
}

bool hasCardForDeck(std::span<const Card> pack, std::span<const int> deck) {
  return std::ranges::any_of(pack, [&](const Card& card) {
    // A card with a nonzero `skillPos` does not count, whatever its skill.
    return card.skillPos == 0 && std::ranges::count(deck, card.skillID) == 0;
  });
}

int GetSkillCount(std::span<const Card> pack, int skillID) {
  const auto copies = [&](int level) {
    return int(std::ranges::count_if(
        pack, [&](const Card& card) { return card.skillID == skillID && card.skillLev == level; }));
  };
  constexpr int kOnlyOfLevel2 = 3;
  // Two copies of level 1 give 2, and copies of level 2 alone give 3, however many. Three copies
  // of level 1 also give 3, so that result does not tell the two cases apart.
  return copies(1) == 0 && copies(2) > 0 ? kOnlyOfLevel2 : copies(1);
}

std::array<int, kBonusOffers> bonusOfferTiers(std::span<const int> deck, std::span<const int> offers) {
  const auto isOffered = [&](int slot) {
    return slot < kBonusOffers && kBaseOffers + slot < std::ssize(offers) && offers[kBaseOffers + slot] > 0;
  };
  // If one set reaches tier 2, the next reaches tier 1 and the bonus offers are filled, the result
  // is {1, 2, 1}. `next` runs on across the sets.
  std::array<int, kBonusOffers> tiers{};
  int next = 0;
  for (const auto [set, cards] : countSets(deck)) {
    if (set > setOfDamage(0)) break;
    const int reached = tierOfCount(cards);
    for (int tier = 1; tier <= reached; ++tier) {
      // A complete set owns all three slots; smaller ones take the next that is free.
      if (reached == kSetTiers) {
        if (isOffered(tier - 1)) tiers[tier - 1] = tier;
      } else if (isOffered(next)) {
        tiers[next++] = tier;
      }
    }
  }
  return tiers;
}

bool isActiveArm(std::span<const int> neededKinds, std::span<const int> deck) {
  std::map<int, int> left = countSets(deck);
  // Each needed kind uses up one card of its set, so a kind listed twice needs two cards. A set
  // missing from the deck counts as 0 and fails; an empty list is met by any deck.
  return std::ranges::all_of(neededKinds, [&](int kind) { return left[setOfKind(kind)]-- > 0; });
}

bool unlocksProfession(std::span<const int> deck) {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return false;
  const auto row = config.find<HeroRow>(hero->base->heroID);
  return std::ranges::any_of(armdatamgr.getUnlockArms(row ? row->gende : 0), [&](const auto& profession) {
    const Wholes kinds = profession->getActiveList();
    return isActiveArm(std::vector<int>(kinds.begin(), kinds.end()), deck);
  });
}

int dominantGrowth(std::span<const int> liveupPoints) {
  int dominant = 0, most = 0;
  for (const Quantity quantity : {Quantity::Attack, Quantity::Magic, Quantity::Counter}) {
    const int place = int(quantity);
    // Only a strictly higher value replaces the leader, so a tie goes to the earlier of attack,
    // magic and counter. Values of 0 or less do not count, nor do places beyond the end of a short
    // list.
    if (place > std::ssize(liveupPoints) || liveupPoints[place - 1] <= most) continue;
    dominant = place;
    most = liveupPoints[place - 1];
  }
  return dominant;
}

}  // namespace app
