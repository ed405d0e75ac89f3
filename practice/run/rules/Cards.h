#pragma once
#include "app/Common/Config/SkillTables.h"
#include "practice/run/Play.h"

// The hero's cards, his deck, and the cards that a run offers him.
namespace practice::run {

inline constexpr int kCardSkill = 2;  ///< column `type1` of a skill that is a card

/// Null for an empty slot.
std::shared_ptr<SkillCardInfo> cardInSlot(const HeroInfo& hero, int slot);
std::shared_ptr<SkillCardInfo> makeCard(int skillID, int level = 1, int slot = 0);
/// So many different skills that a card can have; `kind` 0 for any kind.
std::vector<int> drawSkills(Play& play, int count, int kind = 0);

/// Reports the hero's cards. Each set that his deck reaches is a buff, for as long as it does.
void deckChanged(Play& play);
/// A new card goes into the deck if it can; three of a level merge.
TakeOutcome gainCard(Play& play, int skillID);
/// False when the hero has no such card.
bool giveCardAway(Play& play, uint32_t onlyID);
/// Puts a card into the first free slot, or takes it out of the deck. False when that is not possible.
bool moveCard(Play& play, uint32_t onlyID, bool intoDeck);
/// Broken cards stay broken until the run ends.
void coolCards(Play& play, int rounds);
void readyCard(Play& play, int skillID);
/// The percentage that a deck with many cards of its kind or damage type adds to a skill.
double deckBonusFor(Play& play, const SkillRow& skill);

/// Deals from the draw pile while the player has crystals; else there are no offers.
void dealOffers(Play& play);
/// Offers cards of which one is free.
void offerReward(Play& play, int count, int kind = 0);
void withdrawOffers(Play& play);

/// Six cards at their own prices, as in the deck before a run.
void offerAtPrices(Play& play);

/// `place` from 1.
TakeOutcome takeOffer(Play& play, int place, int skillID);
TakeOutcome sellCard(Play& play, uint32_t onlyID);
/// Raises a skill that is in use by a level, or gives it to the hero.
void learnSkill(Play& play, int skillID);
/// Replaces the offers by others of their sort.
void redealOffers(Play& play);

}  // namespace practice::run
