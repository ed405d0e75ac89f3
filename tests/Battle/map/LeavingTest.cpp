/*
 * Checks that a hero who leaves a room or the run first gets the answers, loot and choices that
 * are still open. A departure is noted when it is confirmed and goes out as LeaveRoom or LeaveMaze
 * when nothing holds it back. The tests confirm it too early on purpose, deliver the outstanding
 * replies afterwards, and look at when the request appears. Refusals, missing answers and the
 * hero's death are the cases in which the waiting must end or take another turn.
 */
#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/HeroData.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Run.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::IsEmpty;

namespace {

// Loot that does not fit, which makes the client ask what to give up. The tests share one item
// record through this constant, so they must not change it.
const LootDrop kExcessLoot{.dropGrid = 0, .isPacketFull = 1, .items = {std::make_shared<ItemInfo>()}};

/// Whoever leaves his room loses nothing that is still on its way to him.
class LeavingTest : public RunTest {
 protected:
  void flee() {
    tap("likai");
    wait(0.3);
    tap("queding");
  }
  /// On a slow line, with a full warehouse.
  void leaveRightAfterATapOn(int object) {
    playRun({"run 4 1 9", "floor", concat("element ", object, " 11"), "element 127 2", "stock 20",
             "item 21111 1"});
    wait(0.5);
    // Replies are held back while both taps are made, so the door is tapped before the first
    // object has been answered.
    LateReplies late;
    tapCell(11);
    wait(0.4);
    tapCell(kDoorGrid);
    wait(0.2);
    late.arrive();
  }
};

TEST_F(LeavingTest, WaitsForTheAnswerToAnOpenQuestion) {
  startRun({"501 . . . ."});
  // This hold delays the departure long enough for the loot to arrive. When it ends, the open
  // question alone has to keep LeaveMaze back until the loot is given up.
  Subscription blow = run().input->hold(Input::Battle);
  flee();
  server(kExcessLoot);
  waitFor("qinglibeibao");
  blow.end();
  wait(0.1);
  EXPECT_THAT(sent<LeaveMaze>(), IsEmpty());
  tapAndWait("fangqi");
  EXPECT_EQ(sent<LeaveMaze>().size(), 1u);
}

TEST_F(LeavingTest, WaitsForTheLootOfThoseWhoFallWithTheirBoss) {
  playRun({"stock 20", "item 21111 1", "run 5 15 3", "room 301", "monster 101 12 1", "monster 4 0 300",
           "monster 4 4 300", "monster 4 20 300", "monster 4 24 300", "monster 4 10 300"});
  wait(1);
  attack(12);
  wait(0.5);
  flee();
  // The boss takes the others down with it, and their loot comes later than its own death. The
  // departure must wait for that as well.
  waitFor("qinglibeibao");
  EXPECT_THAT(sent<LeaveMaze>(), IsEmpty());
}

TEST_F(LeavingTest, WaitsForTheAnswerToATapOnAChest) {
  leaveRightAfterATapOn(503);
  waitFor("qinglibeibao");
  EXPECT_THAT(sent<LeaveRoom>(), IsEmpty());
}

TEST_F(LeavingTest, WaitsForTheCardsOfAReward) {
  leaveRightAfterATapOn(811);
  waitFor("xuanzejinengUI");
  EXPECT_THAT(sent<LeaveRoom>(), IsEmpty());
}

TEST_F(LeavingTest, DoesNotWaitForATapThatIsNeverAnswered) {
  startRun({"501 . 127 . ."});
  tapCell(0);
  // The chest gets no answer at all. After 11 seconds the tap no longer counts as open, or the
  // hero could not leave the room any more.
  wait(11);
  tapCell(2);
  wait(0.3);
  EXPECT_EQ(sent<LeaveRoom>().size(), 1u);
}

TEST_F(LeavingTest, AsksForNoDoorThatWasRefusedWhileHeWaited) {
  // A pair holds the result and the cell, where 1 refuses. In the last row the chest on cell 0 has
  // been answered, so the refusal without a cell can only mean the door.
  const std::vector<DigResult> kReplies[] = {{{1, 2}, {0, 0}}, {{0, 0}, {1, 2}}, {{0, 0}, {1, kNoGrid}}};
  for (const auto& replies : kReplies) {
    startRun({"501 . 127 . ."});
    tapCell(0);
    tapCell(2);
    for (const DigResult& reply : replies) server(reply);
    wait(1);
    EXPECT_THAT(sent<LeaveRoom>(), IsEmpty());
    EXPECT_EQ(input(), "idle");
  }
}

TEST_F(LeavingTest, ADoorThatIsRefusedBehindItsDialogIsTriedAgain) {
  startRun({". . 41 . ."});
  tapCell(2);
  wait(0.4);
  // The door is refused while its dialog is still open. Confirming must therefore tap the door
  // again, which makes two digs, before it asks to leave.
  server(DigResult{1, 2});
  tapAndWait("queding");
  EXPECT_EQ(sent<DigCell>().size(), 2u);
  EXPECT_EQ(sent<LeaveRoom>().size(), 1u);
  server(DigResult{1, 2});
  EXPECT_EQ(input(), "idle");
  tapCell(2);
  tapAndWait("queding");
  EXPECT_EQ(sent<DigCell>().size(), 3u);
}

TEST_F(LeavingTest, ARefusedDoorKeepsNobodyFromAnotherWayOut) {
  startRun({"501 . 41 . ."});
  tapCell(0);
  tapCell(2);
  wait(0.4);
  tapAndWait("quxiao");
  flee();
  // The door's refusal comes after the hero has chosen to flee instead. It must cancel the door
  // alone, and the chest's answer then lets LeaveMaze go out.
  for (const DigResult& reply : {DigResult{1, 2}, DigResult{0, 0}}) server(reply);
  wait(1);
  EXPECT_EQ(sent<LeaveMaze>().size(), 1u);
}

TEST_F(LeavingTest, ARefusalThatNamesNoCellIsForTheFirstTap) {
  startRun({"501 . 127 . ."});
  tapCell(0);
  tapCell(2);
  // Both taps are open, so the refusal goes to the chest, which was tapped first. The door is not
  // affected and the hero leaves.
  server(DigResult{1, kNoGrid});
  wait(1);
  EXPECT_EQ(sent<LeaveRoom>().size(), 1u);
}

TEST_F(LeavingTest, KeepsTheBoardStillUntilASlowDoorAnswers) {
  startRun({"501 . 127 . ."});
  tapCell(2);
  // Nine seconds without an answer are still within the time a door may take, so the board must
  // not be freed yet.
  wait(9);
  EXPECT_EQ(input(), "wait");
}

TEST_F(LeavingTest, ADeadHeroIsAskedBeforeHeMayGiveUp) {
  startRun({"501 . . . ."});
  server(kExcessLoot);
  // The revival is requested while the question about the loot is open. It has to wait, even for
  // 10 seconds, until the player has answered.
  hero().base->curHP = 0;
  run().heroDeath->createFuhuoDlg();
  wait(10);
  EXPECT_FALSE(sees("fuhuo"));
  tapAndWait("fangqi");
  EXPECT_TRUE(sees("fuhuo"));
}

TEST_F(LeavingTest, ADeadHeroIsAskedAboutTheLootOfAMonsterToo) {
  startRun({"m1 . . . ."});
  hero().base->curHP = 0;
  run().heroDeath->createFuhuoDlg();
  // Here the loot arrives after the revival was requested, and the question must still come first.
  server(kExcessLoot);
  waitFor("qinglibeibao");
  tapAndWait("fangqi");
  waitFor("fuhuo");
}

}  // namespace
