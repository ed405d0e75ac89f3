/*
 * Checks the deck rules on small hand-made lists of ids and levels, without opening a dialog. The
 * longer checks are tables that pair an input with its expected result, so a new case is a new
 * row.
 */
#include "app/Dlgs/Deck/DeckRules.h"

#include "tests/support/GameTest.h"

using namespace app;

namespace {

using DeckRulesTest = GameTest;
using Ids = std::vector<int>;

/// A deck with so many cards of the kinds 1, 2 and 3.
Ids deckOf(int fight, int defence = 0, int survival = 0) {
  Ids deck(fight, 301);
  deck.insert(deck.end(), defence, 251);
  deck.insert(deck.end(), survival, 371);
  return deck;
}

}  // namespace

TEST_F(DeckRulesTest, SetsOfAKindOpenTheBonusOffersInTurn) {
  // Bonus places follow the first three offers, so three offers give no tier even to eight cards.
  // In {1, 1, 1, 0, 1} the empty fourth place gets 0, while the fifth keeps tier 2 for eight cards
  // and gets 0 for six.
  const Ids six(6, 309);
  const struct {
    Ids deck, offers;
    std::array<int, 3> tiers;
  } cases[] = {
      {deckOf(5), six, {1, 0, 0}},         {deckOf(3, 6), six, {1, 1, 2}},
      {deckOf(3, 3, 3), six, {1, 1, 1}},   {deckOf(8), six, {1, 2, 3}},
      {deckOf(8), Ids(3, 309), {0, 0, 0}}, {deckOf(8), {1, 1, 1, 0, 1}, {0, 2, 0}},
      {deckOf(6), {1, 1, 1, 0, 1}, {}},
  };
  for (const auto& [deck, offers, tiers] : cases) EXPECT_EQ(bonusOfferTiers(deck, offers), tiers);
}

TEST_F(DeckRulesTest, TheMergeMarkCountsCopiesOfTheFirstLevel) {
  // A lone card of level 2 counts as three copies, but beside one of level 1 it adds nothing.
  const std::pair<Ids, int> cases[] = {{{}, 0}, {{1, 1}, 2}, {{2}, 3}, {{1, 2}, 1}, {{3}, 0}};
  for (const auto& [levels, count] : cases) {
    std::vector<Card> pack{{302, 1}};
    for (const int level : levels) pack.push_back({301, level});
    EXPECT_EQ(GetSkillCount(pack, 301), count);
  }
}

TEST_F(DeckRulesTest, AProfessionNeedsACardForEachEntryOfItsList) {
  // Repeated entries need as many cards: {1, 1, 2} takes two of kind 1, and five spare cards of
  // kind 2 cannot replace one.
  EXPECT_TRUE(isActiveArm(Ids{1, 1, 2}, deckOf(2, 1)));
  EXPECT_FALSE(isActiveArm(Ids{1, 1, 2}, deckOf(1, 5)));
  EXPECT_TRUE(isActiveArm({}, {}));
}

TEST_F(DeckRulesTest, TheDominantGrowthIsTheFirstHighestOfThree) {
  EXPECT_EQ(dominantGrowth(Ids{9, 2, 5, 5, 9}), 3);
  EXPECT_EQ(dominantGrowth(Ids{9, 0}), 0);
}
