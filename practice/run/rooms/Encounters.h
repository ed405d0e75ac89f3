#pragma once
#include "practice/run/Play.h"

// Whom the hero meets on the way. The enumerations are the codes of the replies.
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
  enum Outcome { Hungry = 0, Crystals = 1, Card = 3, Object = 4, Leaves = 5, Fight = 6, Experience = 10 };
  Outcome outcome = Leaves;
  int amount = 0;  ///< or the card
  int option = 0;  ///< names the object that is left behind
};
/// Nothing when the hero cannot give what the guest wants, or there is no guest.
std::optional<Encounter> meetGuest(Play& play, int grid, bool fight, uint32_t card);

struct Meal {
  enum Outcome { Crystals = 1, Attack = 5, Shield = 6, Magic = 7, Fight = 9, Gold = 11 };
  Outcome outcome;
  int value;
};
/// Eats a mushroom or frees the monkey.
std::optional<Meal> visitCellar(Play& play, int grid);

enum class Offering { Granted = 0, CannotPay = 1, ToBeChosen = 2 };
/// `buff` 0: the player chooses after paying.
Offering makeOffering(Play& play, int buff);

enum class Purchase { Bought = 0, SoldOut = 2, CannotPay = 3, NoRoom = 4 };
/// `place` from 1.
Purchase buyGoods(Play& play, int place);

}  // namespace practice::run
