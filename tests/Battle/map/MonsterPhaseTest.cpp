/*
 * Runs monster phases from a list of acting cells and checks who acts, in which order, and when
 * the input and the round counter move on. The list and the start of the phase are separate
 * messages, and several cases send one without the other. The later cases let a phase meet an
 * alarm, a dig, a death or a revive, where the order of the messages decides the outcome.
 */
#include "app/Battle/map/MonsterPhase.h"

#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/Alarm.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

class MonsterPhaseTest : public MonsterTest {
 protected:
  static constexpr int kRests = 725;  ///< a turn that only takes time

  /// Plays a phase, and answers the cells in the order in which their monsters acted.
  Grids turnsOf(Grids acting) {
    startPhase(std::move(acting));
    Grids acted;
    // Polls until the input is idle. A cell is compared only with the last one noted, so one long
    // turn is listed once, while a monster that acts again after another would appear twice.
    waitUntil([&] {
      for (const Monster* monster : run().team->monsters())
        if (monster->turn().isActing() && (acted.empty() || acted.back() != monster->grid()))
          acted.push_back(monster->grid());
      return input() == "idle";
    });
    return acted;
  }
};

}  // namespace

TEST_F(MonsterPhaseTest, MonstersActInThePushedOrderAndAreLitAgainAfterwards) {
  startWithSkills({"m1 m1 m1 . ."}, {{0, {kRests}}, {1, {kRests}}, {2, {kRests}}});
  server(MonsterNextIntent{1, kRests, kBite});
  // Cells 4 and 77 hold no monster and are passed over. Monster 1 is not in the list, yet its new
  // intent must be in force afterwards.
  EXPECT_THAT(turnsOf({2, 4, 77, 0}), ElementsAre(2, 0));
  EXPECT_FALSE(monster(0).model().isGrey());
  EXPECT_EQ(monster(1).turn().curAcSk_Id(), kBite);
  EXPECT_EQ(run().topBar->curRound(), 1);
}

TEST_F(MonsterPhaseTest, TurnComesStraightBackWhenNobodyActs) {
  startRun({"m1 . . . #"});
  tapCell(4);
  EXPECT_EQ(input(), "monsterStep");
  // A start without a list hands the input back and counts no round. The later list names only the
  // empty cell 4, and that still counts as round 1.
  server(MonsterPhaseStart{});
  EXPECT_EQ(input(), "idle");
  EXPECT_EQ(run().topBar->curRound(), 0);
  startPhase({4});
  EXPECT_EQ(input(), "idle");
  EXPECT_EQ(run().topBar->curRound(), 1);
}

TEST_F(MonsterPhaseTest, CoveredAndDyingMonstersAreSkippedButNoOthers) {
  constexpr int kSpores = 710;
  startWithSkills({"m1 m1 m1 m1 m1"},
                  {{0, {kSpores}}, {1, {kRests}}, {2, {kRests}}, {3, {kRests}}, {4, {kRests}}});
  // Monster 1 is covered by a wall and monster 3 is already dying, which leaves 0, 2 and 4 of the
  // five.
  server(PoisonWallsLaid{0, kSpores, {1}, 998});
  monster(3).combat().playActionDead();
  EXPECT_THAT(turnsOf({0, 1, 2, 3, 4}), ElementsAre(0, 2, 4));
  EXPECT_FALSE(monster(1).visible());
}

TEST_F(MonsterPhaseTest, PhaseEndsOnlyWhenThoseWhoDieWithTheBossAreGone) {
  startRun({.cells = "m1 . . . .  . . . . .  . . m102 . .", .room = kBossRoom});
  server(MonsterHpChanged{12, 0, eHP_When_Update::Hp_Update_Buff_RanShao});
  // Cell 12 has no hit points left but is still listed. The team is checked without a further
  // wait, so the phase must last until both monsters are gone.
  playPhase({12, 0});
  EXPECT_THAT(run().team->monsters(), testing::IsEmpty());
}

TEST_F(MonsterPhaseTest, AComradeThatTheLastSkillKillsStillSplitsAndDrops) {
  constexpr int kChangesAllHp = 739;
  startWithSkills({"m1 . m10 . ."}, {{0, {kChangesAllHp}}});
  // The hold keeps the input in the monsters' step while the death, the split and the loot arrive.
  // It has to end before the phase is played.
  Subscription dig = run().input->hold(Input::MonsterStep);
  server(MonsterHpChanged{2, 0, eHP_When_Update::HP_Update_Monster_Skill_End});
  server(MonstersAdded{0, 2, {monsterRecord(4, 11)}});
  server(LootDrop{.dropGrid = 2});
  dig.end();
  playPhase({0});
  EXPECT_EQ(board(), RoomSketch::tidy("m1 . . . m11"));
  constexpr int kDropSound = 169;
  EXPECT_EQ(timesPlayed(kDropSound), 1);
}

TEST_F(MonsterPhaseTest, HerosDeathStopsThePhaseAndAReviveClosesIt) {
  startRun({"m1 m1 . . ."});
  server(MonsterAttack{{}, monsterHits(0, 0)});
  server(MonsterNextIntent{1, kBite, kRests});
  startPhase({0, 1});
  waitFor("fangqi");
  EXPECT_EQ(input(), "wait");
  EXPECT_TRUE(monster(1).model().isGrey());

  // This list arrives while the phase is stopped. The start sent after the revive must not play
  // it, or the input would not be idle at once.
  server(ActingMonsters{{0}});
  tap("mianfei");
  tap("guanggaoUI/fanhui");
  server(HeroHpHeld{30, eHP_When_Update::HP_Direct_Update});
  server(ReviveHeroResult{ReviveOutcome::Revived});
  waitForIdle();
  EXPECT_FALSE(monster(1).model().isGrey());
  EXPECT_EQ(monster(1).turn().curAcSk_Id(), kRests);
  server(MonsterPhaseStart{});
  EXPECT_EQ(input(), "idle");
}

TEST_F(MonsterPhaseTest, AlarmWaitsForTheEndOfTheDigWhicheverComesFirst) {
  startRun({"m1 . #m2 . #m2"});
  server(MonstersAlarmed{0, {2}, 2});
  EXPECT_EQ(cell(2), "#m2");
  // First order: the alarm is known and waits for this call. Below, the call comes first and the
  // alarm wakes its monster by itself after a while; cell 99 is ignored.
  run().alarm->DelayAddJingxingEffect();
  EXPECT_EQ(cell(2), "m2");

  run().alarm->DelayAddJingxingEffect();
  server(MonstersAlarmed{0, {4, 99}, 1});
  EXPECT_EQ(cell(4), "#m2");
  wait(2.5);
  EXPECT_EQ(cell(4), "m2");
  EXPECT_TRUE(monster(4).visible());
}

TEST_F(MonsterPhaseTest, EachAlarmAfterADigWakesItsMonsters) {
  startRun({"m1 . #m2 # #m2"});
  tapCell(3);
  wait(1.5);
  // The second alarm arrives while the first is still open and must not replace it, so both 2 and
  // 4 have to wake.
  for (const int grid : {2, 4}) server(MonstersAlarmed{0, {grid}, 1});
  wait(2.5);
  EXPECT_EQ(board(), RoomSketch::tidy("m1 . m2 . m2"));
}

TEST_F(MonsterPhaseTest, PhaseStartsLateWhileAnAlarmIsOpen) {
  startRun({"m1 . #m2 . ."});
  server(MonstersAlarmed{0, {2}, 1});
  startPhase({0});
  // The open alarm delays the start: no round is counted after 0.7 seconds, but one is after 0.9.
  wait(0.7);
  EXPECT_EQ(run().topBar->curRound(), 0);
  wait(0.2);
  EXPECT_EQ(run().topBar->curRound(), 1);
}

TEST_F(MonsterPhaseTest, AnEarlierDigsEndDoesNotFreeTheInputThatALaterOneHolds) {
  startRun({"# #m2 . . ."});
  // Two digs are under way at once. The first result and its phase start release one hold, and the
  // input stays in the monsters' step until the second dig is answered too.
  for (const int grid : {0, 1}) run().room->autoOperate(grid);
  server(DigResult{0, 0, PickGood::Wall});
  server(MonsterPhaseStart{});
  wait(1);
  EXPECT_EQ(input(), "monsterStep");
  server(DigResult{0, 1, PickGood::Wall});
  server(MonsterPhaseStart{});
  waitForIdle();
}

TEST_F(MonsterPhaseTest, ALateStartWithoutARoundLeavesTheNextActionAlone) {
  startRun({"m1 . #m2 . ."});
  server(MonstersAlarmed{0, {2}, 1});
  server(MonsterPhaseStart{});
  run().input->await(Awaited::Action);
  // This list belongs to the next action. If the delayed start took it, the round would become 1
  // and the input would leave "battle".
  server(ActingMonsters{{0}});
  wait(1);
  EXPECT_EQ(run().topBar->curRound(), 0);
  EXPECT_EQ(input(), "battle");
}
