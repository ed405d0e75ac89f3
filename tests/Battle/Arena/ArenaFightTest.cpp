/*
 * Checks the scripted arena fight first as plain data and then on screen. The rules for length and
 * targets are tested alone, then scriptFight for the strikes it builds from two sides, a winner
 * and a starter. The remaining tests add a PvpAdventureUI and wait for its result; their input
 * travels through herodatamgr, so the opponent is stored there before the UI is added.
 */
#include <gmock/gmock.h>

#include "app/Battle/Arena/FightScript.h"
#include "app/Battle/Arena/PvpAdventureUI.h"
#include "app/Data/HeroDataMgr.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;

namespace {

TEST(FightScriptTest, CloserPowersMakeALongerFight) {
  // Taken as a share of the sum, 1025 against 975 is a gap of 50/2000 = 2.5% and gives 11, while
  // 1026 against 974 is 2.6% and gives 9. At the far end 100 against 700 is exactly 75% and gives
  // 3; one point more gives 1. The pair 0, 0 has no sum to divide by and counts as equal.
  constexpr struct {
    int power, other, strikes;
  } kCases[] = {{0, 0, 13},     {500, 500, 13}, {1000, 999, 11}, {1025, 975, 11},
                {1026, 974, 9}, {1051, 949, 7}, {1000, 800, 5},  {500, 300, 5},
                {100, 700, 3},  {100, 701, 1},  {0, 1, 1}};
  for (const auto& [power, other, strikes] : kCases)
    EXPECT_EQ(fightLength(power, other), strikes) << power << " against " << other;
}

TEST(FightScriptTest, ASkillHitsTheFirstGroupOfItsAimThatHoldsAnybody) {
  using Slots = std::vector<int>;
  // Aim 3 takes whoever stands in slots 1 to 3 and turns to the later slots only when those are
  // empty. Aim 9 may pick the same slot twice, so a lone target is listed twice.
  const struct {
    int aim;
    Slots occupied, targets;
  } kCases[] = {{1, {1, 2, 3}, {2}},
                {1, {5}, {5}},
                {2, {2, 3, 5}, {2, 5}},
                {2, {6}, {6}},
                {3, {1, 3, 4}, {1, 3}},
                {3, {4, 5}, {4, 5}},
                {4, {1, 4, 6}, {1, 4, 6}},
                {9, {3}, {3, 3}},
                {1, {}, {}}};
  for (const auto& [aim, occupied, targets] : kCases)
    EXPECT_EQ(chooseTargets(aim, 2, occupied), targets) << aim;
}

class ArenaFightTest : public GameTest {
 protected:
  ArenaFightTest() : GameTest({.scene = SceneKind::Battle}) {}

  // Clearing the scene first lets one test play several fights. A failed ASSERT leaves only this
  // helper, so the caller's own checks still run.
  void playToTheResult(const ArenaOpponent& fight) {
    herodatamgr.EmenyInfo = fight;
    stage.scene().removeChildren();
    stage.scene().add<PvpAdventureUI>();
    ASSERT_TRUE(driver.waitFor("Image_8", 60));
  }
};

TEST_F(ArenaFightTest, OnlyTheLastStrikeOfTheNamedWinnerEmptiesABar) {
  for (const int power : {1, 300, 800, 880, 930, 990, 1000, 9000})
    for (const bool wins : {true, false})
      for (const bool starts : {true, false}) {
        auto script = scriptFight({{2, 5}, power}, {{1}, 1000}, wins, starts);
        // The winner strikes last, so the loser has one strike fewer when the winner also starts:
        // 800 against 1000 gives 5 strikes a side, which makes 9 in that case and 10 otherwise.
        ASSERT_EQ(std::ssize(script), 2 * fightLength(power, 1000) - (wins == starts));
        EXPECT_EQ(script.front().byPlayer, starts);
        EXPECT_TRUE(script.back().byPlayer == wins && script.back().lifeLeft == 0);
        script.pop_back();
        for (const Strike& strike : script) EXPECT_THAT(strike.lifeLeft, AllOf(Ge(1), Le(99)));
      }
}

TEST_F(ArenaFightTest, HeroesStrikeInTurnAndTheWinnerKeepsMoreWhenHeIsStruckFirst) {
  // The opponent starts here, so script[0] is what the winner has left and script[1] what the
  // loser has left. Heroes 2 and 5 alternate on the player's side.
  const auto script = scriptFight({{2, 5}, 1000}, {{1}, 800}, true, false);
  std::vector<int> strikers;
  for (const Strike& strike : script) strikers.push_back(strike.striker);
  EXPECT_THAT(strikers, ElementsAre(1, 2, 1, 5, 1, 2, 1, 5, 1, 2));
  EXPECT_THAT(script[0].lifeLeft, AllOf(Ge(87), Le(90)));
  EXPECT_THAT(script[1].lifeLeft, AllOf(Ge(84), Le(87)));
}

TEST_F(ArenaFightTest, TheShowReachesItsResultWithoutHeroesOrRecords) {
  herodatamgr.rankInfo = HallRankInfo{};
  playToTheResult({.result = ArenaOutcome::Won});
  EXPECT_EQ(textOf("s1_0_1"), "0%");
  EXPECT_EQ(textOf("fenshu1_1") + textOf("fenshu2_1"), "+5-3");
  EXPECT_EQ(textOf("paiming1") + textOf("paiming2"), "未上榜+0");

  playToTheResult({.result = ArenaOutcome::Lost, .rank = -2});
  EXPECT_EQ(textOf("s1_0"), "0%");
  EXPECT_EQ(textOf("fenshu1_1") + textOf("paiming2"), "-3-2");

  // Hero 404 stands on both sides and no record is added for it here; the show still has to reach
  // its result.
  herodatamgr.vahallaOwnGroup = {{1, 404}};
  playToTheResult({.vahallaGroup = {{3, 404}}, .result = ArenaOutcome::Lost});
}

class ArenaFightWithoutSkillsTest : public GameTest {
 protected:
  ArenaFightWithoutSkillsTest() : GameTest({.scene = SceneKind::Battle, .sheets = "tests/Battle/Arena/"}) {}
};

TEST_F(ArenaFightWithoutSkillsTest, ASkillWithoutARowStillHits) {
  herodatamgr.EmenyInfo = ArenaOpponent{.vahallaGroup = {{1, 7}},
                                        .vahallaHeros = {{7, herodatamgr.vahallaHeros.front()}},
                                        .result = ArenaOutcome::Won};
  stage.scene().add<PvpAdventureUI>();
  EXPECT_TRUE(driver.waitFor("Image_8", 60));
}

}  // namespace
