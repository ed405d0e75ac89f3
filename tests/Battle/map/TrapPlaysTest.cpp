/*
 * Plays the traps of a room from the confirming tap to the board they leave behind. A tap on the
 * trap opens a question, the answer sends TriggerTrap, and the reply names the trap, its own cells
 * and the cells it hits. The input stays on wait while the reply is played and must return to
 * idle, even for a reply that makes no sense.
 */
#include "app/Battle/Monster/Monster.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/RunTest.h"

using namespace app;

namespace {

class TrapPlaysTest : public RunTest {
 protected:
  // The question needs a moment to open before its button can be tapped.
  void confirmTrap(int grid) {
    tapCell(grid);
    wait(0.3);
    tap("queding");
  }
  // Pins the moment to a tenth on either side: for 1.5 the input still waits at 1.4 and is idle at
  // 1.6.
  void expectIdleAfter(double seconds) {
    wait(seconds - 0.1);
    EXPECT_EQ(input(), "wait");
    wait(0.2);
    EXPECT_EQ(input(), "idle");
  }
};

TEST_F(TrapPlaysTest, EachTrapClearsItsCellsAndGivesTheInputBack) {
  const struct {
    std::string before;
    TriggerTrapResult reply;
    double seconds;
    // Holes and pick-ups survive a hit, walls and monsters do not. With 8018 the first target
    // counts: {2, 1} clears cell 2 and leaves the monster on 1.
    std::string after;
  } kTraps[] = {
      {"8006 #8006 #m4 # .  O # # # .", {8006, {0, 1}, {2}}, 1.5, ". . . # .  O . . # ."},
      {"8007 #m4 19 O m4", {8007, {0}, {1, 2, 3, 4}}, 1.2, ". . 19 O ."},
      {"8017 # m4 . .", {8017, {0}, {1, 2}}, 1.2, ". . . . ."},
      {"8008 #m4 m4 O #", {8008, {0}, {1, 2, 3}}, 1.7, ". . . O #"},
      {"8018 m4 m4 . .", {8018, {0}, {2, 1}}, 1, ". m4 . . ."},
  };
  for (const auto& trap : kTraps) {
    SCOPED_TRACE(trap.before);
    startRun({trap.before});
    confirmTrap(0);
    EXPECT_EQ(lastSent<TriggerTrap>().gridNO, 0);
    server(trap.reply);
    expectIdleAfter(trap.seconds);
    // Some effects go on after the input is back, so the board is compared later.
    wait(3);
    EXPECT_EQ(board(), RoomSketch::tidy(trap.after));
  }
}

TEST_F(TrapPlaysTest, AWallThatTheLastFireWillTakeCannotBeDug) {
  startRun({"8008 # # # #501"});
  confirmTrap(0);
  server(TriggerTrapResult{8008, {0}, {1, 2, 3, 4}});
  waitForIdle();
  forgetHistory();
  // The input is idle but the last wall still stands; without this the tap below would prove
  // nothing.
  ASSERT_EQ(cell(4), "#501");
  tapCell(4);
  EXPECT_THAT(sent<DigCell>(), testing::IsEmpty());
}

TEST_F(TrapPlaysTest, TheInputWaitsForWhatADeathBrings) {
  playRun({"floor", "monster 10 12", "element 8018 20"});
  confirmTrap(20);
  waitForIdle();
  EXPECT_EQ(cell(12), ".");
  EXPECT_THAT(board(), testing::HasSubstr("m11")) << "it splits when it dies";
}

TEST_F(TrapPlaysTest, TheBladeIsAimedFirst) {
  startRun({"8009 . m2 . ."});
  confirmTrap(0);
  EXPECT_EQ(input(), "skSeTagToGrid");
  tapCell(2);
  EXPECT_EQ(lastSent<TriggerTrap>().targetGrid, 2);
  EXPECT_EQ(input(), "wait");
}

TEST_F(TrapPlaysTest, AReplyThatCannotBePlayedGivesTheInputBack) {
  // In turn: an unknown trap, an element that is no trap, no trap cell, no target, and cells
  // outside the board.
  const TriggerTrapResult kReplies[] = {
      {1, {0}, {1}}, {501, {}, {}}, {8006, {}, {1}}, {8018, {0}, {}}, {8006, {77}, {-3}}};
  for (const auto& reply : kReplies) {
    startRun({"8018 m2 . . ."});
    confirmTrap(0);
    server(reply);
    waitForIdle();
    EXPECT_EQ(board(), RoomSketch::tidy("8018 m2 . . ."));
  }
}

}  // namespace
