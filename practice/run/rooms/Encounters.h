#pragma once
#include "practice/run/Play.h"

// Whom the hero meets on the way.
namespace practice::run {

/// Builds a room around a statue if the room's text is a question; else false.
bool poseQuestion(Play& play);
struct Answered {
  bool noRoom = false;
  std::vector<int> values = {};  ///< by effect of the answer
};
/// `place` from 0, among the answers that are shown.
Answered answerQuestion(Play& play, int place);
/// Gives the gift that waits in the room, if the warehouse takes it now.
void handOverGift(Play& play);

struct Encounter {
  EncounterGain gain;
  int amount = 0;  ///< or the card
  int option = 0;  ///< names the object that is left behind
};
/// Nothing when the hero cannot give what the guest wants, or there is no guest.
std::optional<Encounter> meetGuest(Play& play, int grid, bool fight, uint32_t card);

struct Meal {
  FeedingGain gain;
  int value;
};
/// Eats a mushroom or frees the monkey.
std::optional<Meal> visitCellar(Play& play, int grid);

/// `buff` 0: the player chooses after paying.
OfferingOutcome makeOffering(Play& play, int buff);

/// `place` from 1.
StallOutcome buyGoods(Play& play, int place);

}  // namespace practice::run
