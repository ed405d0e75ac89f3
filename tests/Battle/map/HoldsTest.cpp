/*
 * Overlaps two reasons to block the input and checks that ending one leaves the other in force.
 * Digs, alarms, probes, traps and departures take their holds at different moments, and the input
 * shows the state of a hold that is still open. The tests start both, end one through its reply,
 * and look at the input or at the requests that went out. Timing matters, as some holds begin or
 * end with an animation and not with the message.
 */
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Data/BagData.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Run.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

/// Two things at once: what one of them blocks, the end of the other does not free.
class HoldsTest : public RunTest {
 protected:
  // The pause lets the dialog open before its button is tapped.
  void confirm(int grid) {
    tapCell(grid);
    wait(0.3);
    tap("queding");
  }
  // Ends a dig beside a monster in full: the answer for the wall, then the start of the phase that
  // completes the turn.
  void endDig(int grid) {
    server(DigResult{0, grid, PickGood::Wall});
    server(MonsterPhaseStart{});
  }
};

// ---- A dig, and what the player does before the server has answered it

TEST_F(HoldsTest, ItsPhaseMayStartBeforeItsAnswer) {
  startRun({"m1 . . # ."});
  tapCell(3);
  server(MonsterPhaseStart{});
  server(DigResult{0, 3, PickGood::Wall});
  EXPECT_EQ(input(), "idle");
}

TEST_F(HoldsTest, AWallThatTheServerHasTakenBeforeEndsNoTurn) {
  startRun({"m1 . . # ."});
  tapCell(3);
  // The reply accepts the dig but reports no wall, so the server counts no turn and sends no phase
  // start. The hold must end with this reply.
  server(DigResult{.result = 0, .fixGrid = 3});
  EXPECT_EQ(input(), "idle");
}

TEST_F(HoldsTest, ARefusalThatNamesNoCellEndsTheEarliestDig) {
  startRun({"# #m2 . . ."});
  tapCell(0);
  tapCell(1);
  // The refusal goes to the dig on cell 0, which was sent first. The one on cell 1 has uncovered a
  // monster and keeps the input until its own end.
  server(DigResult{1});
  EXPECT_EQ(input(), "monsterStep");
  endDig(1);
  EXPECT_EQ(input(), "idle");
}

TEST_F(HoldsTest, TheLateStartOfItsAlarmLeavesTheNextDigAlone) {
  startRun({"# # . . #m2"});
  tapCell(0);
  // The alarm plays with a delay and outlasts the first dig. When it gets going, the second dig is
  // already waiting, and the alarm must not end that hold in place of its own.
  server(MonstersAlarmed{kNoGrid, {4}, 2});
  endDig(0);
  wait(0.75);
  tapCell(1);
  ASSERT_EQ(input(), "monsterStep");
  wait(0.5);
  EXPECT_EQ(input(), "monsterStep");
}

TEST_F(HoldsTest, AProbeStillHolds) {
  startRun({"753 # . . #m2"});
  server(MonsterMarks{{{4, 1}}});
  wait(0.5);
  tapCell(1);
  confirm(0);
  tapCell(4);
  // This ends the dig on cell 1. The probe confirmed on cell 0 has no answer yet, so the input
  // must stay in "wait".
  endDig(1);
  EXPECT_EQ(input(), "wait");
}

TEST_F(HoldsTest, AKegStillHoldsTheChestInItsBlast) {
  startRun({"8006 #501 . . #"});
  tapCell(4);
  confirm(0);
  endDig(4);
  forgetHistory();
  // The chest on cell 1 lies in the reach of the unanswered keg, so a tap there must send nothing,
  // although the dig is over. After the blast its wall is gone and the same tap asks for the
  // chest.
  tapCell(1);
  EXPECT_THAT(sent<DigCell>(), IsEmpty());
  server(TriggerTrapResult{8006, {0}, {}});
  waitForIdle();
  tapCell(1);
  EXPECT_EQ(cell(1), "501");
  EXPECT_THAT(sent<DigCell>(), SizeIs(1));
}

TEST_F(HoldsTest, AChosenCardStaysChosenUnlessMonstersAct) {
  order("card 326 1");
  for (const bool alarms : {false, true}) {
    startRun({"# . . . #m2"});
    tapCell(0);
    // The card is chosen while the dig is still open. The end of the dig must not drop the choice,
    // but monsters that act after an alarm take the input over once their turn begins.
    run().skillBar->pressCard(1);
    if (alarms) {
      server(MonstersAlarmed{kNoGrid, {4}, 2});
      server(ActingMonsters{{4}});
    }
    endDig(0);
    EXPECT_EQ(input(), "skSeTag");
    wait(1);
    EXPECT_EQ(input(), alarms ? "monsterStep" : "skSeTag");
  }
}

// ---- On the way out

TEST_F(HoldsTest, TheBoardRestsFromTheConfirmedDoorOrLeaveToTheReply) {
  for (const bool byDoor : {true, false}) {
    startRun({"41 501 . . ."});
    if (byDoor)
      tapCell(0);
    else
      tap("likai");
    wait(0.3);
    tap("queding");
    wait(0.1);
    forgetHistory();
    tapCell(1);
    EXPECT_THAT(sent<DigCell>(), IsEmpty());
    // Whichever way the departure was confirmed, this refusal has to give the board back.
    server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
    EXPECT_EQ(input(), "idle");
  }
}

TEST_F(HoldsTest, WhoConfirmsTwiceWhileMonstersActLeavesOnce) {
  startRun();
  // Stands for monsters that are acting, so both confirmations have to wait. When the hold ends,
  // they must count as one departure and send one request.
  Subscription phase = run().input->hold(Input::MonsterStep);
  for (int time = 0; time < 2; ++time) {
    tap("likai");
    wait(0.3);
    tap("queding");
    wait(0.3);
  }
  phase.end();
  wait(0.1);
  EXPECT_THAT(sent<LeaveMaze>(), SizeIs(1));
}

TEST_F(HoldsTest, LootThatDoesNotFitSurvivesAQuickExit) {
  // The stock is filled up first, so the chest's loot does not fit and leads to a question. The
  // hero taps the door soon after, and the loot must still reach the bag after room has been made.
  playRun({"floor", "element 503 11", "element 127 2", "stock 20", "item 21111 1"});
  const size_t before = bagdata.items.size();
  tapCell(11);
  wait(0.5);
  tapCell(kDoorGrid);
  waitFor("qingli");
  wait(0.5);
  tap("qingli");
  wait(0.6);
  tap("fanhui");
  wait(1);
  EXPECT_THAT(sent<TakeDropAfterClearing>(), SizeIs(1));
  EXPECT_GT(bagdata.items.size(), before);
}

TEST_F(HoldsTest, LootThatDoesNotFitKeepsHimWhileItsMonsterStillDies) {
  startRun({"8006 m1 . . ."});
  confirm(0);
  server(LootDrop{.dropGrid = 1, .isPacketFull = 1, .items = {std::make_shared<ItemInfo>()}});
  // The monster dies from the trap, and its loot waits for that death. The departure confirmed
  // meanwhile must wait for the question about the loot.
  server(TriggerTrapResult{8006, {0}, {1}});
  tap("likai");
  wait(0.3);
  tap("queding");
  waitFor("qinglibeibao");
  EXPECT_THAT(sent<LeaveMaze>(), IsEmpty());
}

TEST_F(HoldsTest, LeavingWhileTheFatalBlowPlaysDoesNotCostTheRevival) {
  playRun({"floor", "monster 4 11 800", "shield 0", "hp 1"});
  wait(0.5);
  attack(11);
  wait(0.5);
  // The hero has 1 health point and the blow that kills him is still playing. A departure sent now
  // would end the run before the revival could be offered.
  tap("likai");
  wait(0.5);
  tap("queding");
  waitFor("fangqi");
  EXPECT_THAT(sent<LeaveMaze>(), IsEmpty());
}

}  // namespace
