#pragma once
#include <vector>

#include "app/Dlgs/Cards/CardHost.h"

// What the card screens ask of the server. Several requests have more than one form; each form has a name
// here. The pushes that change the player's record come before the reply.

namespace app {

inline constexpr int kLearnedSkillsRow = 2;  ///< of the specialisation sheet

// Answer: EquipCardResult.
void sendEquip(const Card& card);  ///< the server chooses the slot
void sendUnequip(const Card& card);

/// A take or a refresh is unanswered. No other goes out meanwhile: it would pay for offers not yet seen.
bool isOfferPending();

// Answer: TakeCardResult.
bool sendTake(int place, int skillID);  ///< offers count from 1
void sendSell(const Card& card);
void sendFirstLearning(uint32_t heroID);  ///< nobody reads its answer

/// The level at which the hero has the card after a take; 0 if he got none.
constexpr int levelAfter(TakeOutcome outcome) {
  return outcome >= TakeOutcome::NewCard && outcome <= TakeOutcome::MergedToLevel3 ? int(outcome) + 1 : 0;
}
constexpr bool isRefusal(TakeOutcome outcome) {
  return outcome == TakeOutcome::LacksCrystals || outcome == TakeOutcome::Gone || int(outcome) == kAbsent;
}

// Answer: RefreshOfferResult.
void sendRefresh(OfferOf offer);

// Answer: LearnSkillResult, which only the lock reads.
void sendLearn(int skillID);
void sendCooldownReset(int skillID);
void sendOfferLock();  ///< locks or unlocks

/// The pack: the cards of the current hero.
std::vector<Card> learnedCards();
/// Whether any place of the run's offers holds a card.
bool isAnyCardOffered();
/// What the deck says to one more card of a skill.
DeckRoom roomInDeck(int skillID);
/// The price of a card in crystals, to buy or to sell, by its rarity. Nothing if the sheets have none.
std::optional<int> cardPrice(int skillID);

}  // namespace app
