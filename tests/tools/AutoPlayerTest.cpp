/*
 * Lets the automatic player go through whole runs, then checks the two tools that judge such runs.
 * The runs are collected in one tally until no kind is missing. The comparison tests start from a
 * state without differences, spoil one thing on the server, on the screen or in the client's
 * input, and expect exactly that to be named.
 */
#include "tools/player/AutoPlayer.h"

#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Network/messages/Hero.h"
#include "practice/Server.h"
#include "practice/run/Run.h"
#include "practice/run/rules/Cards.h"
#include "tests/Battle/RunTest.h"
#include "tools/player/Comparison.h"
#include "tools/player/Coverage.h"
#include "tools/player/RunPlan.h"

using namespace app;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class AutoPlayerTest : public ScreenTest {};

/// `./autoplay` plays more. Which seed meets which kind changes with every new button, so the tours go on
/// until all are met.
TEST_F(AutoPlayerTest, AFewRunsMeetEveryKindAndAgreeWithTheServer) {
  constexpr uint32_t kGatesAndTraining[] = {2, 4, 6, 8};
  constexpr uint32_t kLastTour = 79;
  Tally met;
  const auto play = [&](uint32_t seed) {
    const Outcome outcome = player::playRun(driver, player::RunPlan(seed));
    ASSERT_TRUE(outcome.failure.empty()) << outcome.failure;
    met.insert(outcome.tally.begin(), outcome.tally.end());
  };
  for (const uint32_t seed : kGatesAndTraining) play(seed);
  // The four even seeds come first, then the odd ones 1, 3, 5 up to 79. The tally is checked
  // before every tour, so the loop ends as soon as nothing is missing and plays at most 40 tours.
  for (uint32_t seed = 1; seed <= kLastTour && !player::kindsNotMet(met, sheetsOf({})).empty(); seed += 2)
    play(seed);
  EXPECT_THAT(player::kindsNotMet(met, sheetsOf({})), IsEmpty());
}

/// A comparison that overlooked something would let every run pass.
class ComparisonTest : public RunTest {
 protected:
  ComparisonTest() {
    playRun({"floor", "monster 4 12 30", "card 301 1", "buff 207 3 5"});
    wait(2);
  }

  practice::Account& account() { return *session.server().playing()->account; }
  practice::run::Run& held() { return account().own<practice::run::Run>(); }
};

TEST_F(ComparisonTest, NamesEachValueThatOnlyTheServerHasChanged) {
  HeroInfo& hero = *account().hero();
  practice::run::Room& room = *held().room;
  // The pointers are taken before anything changes, so the monster's cell can still be set back
  // after it has been raised and monsterAt(12) might no longer find it.
  const std::pair<int*, const char*> kValues[] = {
      {&hero.curHP, "hit points"},
      {&hero.huDun, "shield"},
      {&held().gauges().energyNum, "energy"},
      {&practice::run::cardInSlot(hero, 1)->cdTime, "card 1"},
      {&account().heroes.heroBuffs.at(0).buffCd, "buffs"},
      {&room.at(5).wall, "cell 5"},
      {&room.at(6).element, "cell 6"},
      {&room.monsterAt(12)->hp, "hit points of monster 4 on 12"},
      {&room.monsterAt(12)->grid, "monster on 1"},
  };
  ASSERT_THAT(player::differences(run(), account()), IsEmpty());
  for (const auto [value, named] : kValues) {
    // Adding one makes the server differ in a single value, and the decrement below restores
    // equality for the next row. Each also passes on an empty list, so the second expectation
    // makes sure that something was reported.
    ++*value;
    EXPECT_THAT(player::differences(run(), account()), testing::Each(HasSubstr(named)));
    EXPECT_THAT(player::differences(run(), account()), testing::Not(IsEmpty())) << named;
    --*value;
  }
  ++account().role.basicInfo.money;
  EXPECT_THAT(player::differences(run(), account()), ElementsAre(HasSubstr("gold")));
}

TEST_F(ComparisonTest, ReadsTheScreenAndNotOnlyTheRecords) {
  // Hiding the monster leaves the records on both sides equal, so the difference can come from the
  // screen alone.
  monster(12).setVisible(false);
  EXPECT_THAT(player::differences(run(), account()), ElementsAre(HasSubstr("shown hit points")));
}

TEST_F(ComparisonTest, NamesBlockedInputAndValuesThatNothingTook) {
  ASSERT_THAT(player::looseEnds(run()), IsEmpty());
  // The subscription has to stay alive until the check, because the input is blocked for as long
  // as it is held.
  const Subscription blow = run().input->hold(Input::Battle);
  server(HeroHpHeld{1, eHP_When_Update::HP_Update_Skill_End});
  EXPECT_THAT(player::looseEnds(run()), ElementsAre(HasSubstr("battle"), HasSubstr("hit points")));
}
