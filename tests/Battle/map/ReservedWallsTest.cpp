/*
 * Finds out which walls the client would dig by trying them and looking for a DigCell request. The
 * cases start something that may take a wall, such as a trap, a probe, a dig or the clearing of
 * the room, and then send fitting, refused or misdirected replies. A wall must come free when
 * nothing will take it any more, but stay held while its own answer or its removal is still due.
 */
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;

namespace {

/// A wall takes no tap while something is about to take it, and no longer than that.
class ReservedWallsTest : public MonsterTest {
 protected:
  static constexpr int kLampRoom = 106;
  static constexpr int kGuardedWheelRoom = 118;

  // Not a mere query: when the wall is free, the request goes out and the wall is held from then
  // on, so a second call answers false. The history is cleared first so that an older dig is not
  // counted.
  bool takesTap(int grid) {
    EXPECT_EQ(input(), "idle");
    EXPECT_THAT(cell(grid), testing::ContainsRegex("^[#[]"));
    forgetHistory();
    run().room->autoOperate(grid);
    return !sent<DigCell>().empty();
  }
  void confirm(int grid) {
    tapCell(grid);
    wait(0.3);
    tap("queding");
  }
};

TEST_F(ReservedWallsTest, ATrapLeavesTheWallsThatItDoesNotTake) {
  // None of these replies is carried out on cell 4, so its wall has to be free again once the trap
  // is over.
  const std::pair<const char*, TriggerTrapResult> kCases[] = {
      {"no trap", {1, {0}, {4}}},
      {"no trap cell", {8018, {}, {4}}},
      {"a second cell for one fire", {8018, {0}, {1, 4}}},
      {"out of a bomb's reach", {8006, {0}, {4}}},
  };
  for (const auto& [name, reply] : kCases) {
    startRun({"8018 # . . #41"});
    confirm(0);
    server(reply);
    wait(3);
    EXPECT_TRUE(takesTap(4)) << name;
  }
}

TEST_F(ReservedWallsTest, AProbeHoldsTheBoardUntilAnyReplyInAnyRoom) {
  const auto probe = [this] {
    startRun({"753 . . . #m2"});
    server(MonsterMarks{{{4, 1}}});
    wait(0.5);
    confirm(0);
    tapCell(4);
    ASSERT_EQ(lastSent<ProbeWall>().gridNO, 4);
  };
  // A refusal with the cell, a refusal without one, and a success for another cell all hand the
  // board back with wall 4 still standing. Only the matching success further down opens it.
  for (const ProbeWallResult reply : {ProbeWallResult{1, 4}, {1, kNoGrid}, {0, 3}}) {
    probe();
    EXPECT_EQ(input(), "wait");
    server(reply);
    waitForIdle();
    EXPECT_TRUE(takesTap(4)) << reply.result << " for " << reply.gridNO;
  }
  probe();
  server(ProbeWallResult{0, 4});
  wait(3);
  EXPECT_EQ(cell(4), ".");
}

TEST_F(ReservedWallsTest, ASpecialWallIsHeldUntilItsReplyAndWhileItGoes) {
  // The flag tells whether the wall takes a tap right after the reply. A success for cell 3 leaves
  // wall 4 waiting for its own answer, and a special wall that is going stays held until it is
  // gone.
  const std::pair<DigResult, bool> kCases[] = {
      {{1, 4}, true},
      {{1, kNoGrid}, true},
      {{0, 4, PickGood::Nothing}, true},
      {{0, 3, PickGood::Nothing}, false},
      {{0, 4, PickGood::SpecialWall}, false},
  };
  for (const auto& [reply, free] : kCases) {
    startRun({". . . . [996]"});
    ASSERT_TRUE(takesTap(4));
    EXPECT_FALSE(takesTap(4));
    server(reply);
    EXPECT_EQ(takesTap(4), free) << reply.result << " for " << reply.fixGrid << " with "
                                 << int(reply.pickGood);
  }
}

TEST_F(ReservedWallsTest, NoWallIsDugBetweenTheAnnouncedClearAndItsSweep) {
  const RoomCleared cleared{5001, 22};
  // In these cases the clear is announced before the event that completes it has played out, which
  // leaves a gap in which the walls still stand.
  const struct {
    const char* name;
    RoomSketch sketch;
    std::function<void()> play;
  } kCases[] = {
      {"a bomb that strikes late",
       {"8006 m4 . . #19"},
       [&] {
         confirm(0);
         server(cleared);
         server(TriggerTrapResult{8006, {0}, {1}});
       }},
      {"a fire that strikes late",
       {"8008 m4 . . #19"},
       [&] {
         confirm(0);
         server(cleared);
         server(TriggerTrapResult{8008, {0}, {2, 3, 5, 6, 7, 1}});
       }},
      {"announced while the last monster sinks",
       {". m4 . . #19"},
       [&] {
         server(MonsterHpChanged{1, 0, eHP_When_Update::HP_Update_Dig_Grid});
         run().team->checkAllMonsterBuffGridTp();
         server(cleared);
       }},
      {"solved lamps",
       {.cells = ". 601 . . #19", .room = kLampRoom},
       [&] {
         server(cleared);
         server(PressLampResult{PressOutcome::Solved, 1});
       }},
      {"the last spin",
       {.cells = ". . . . #19", .room = kGuardedWheelRoom, .elements = {{kPuzzleKey, {.nCount = 1}}}},
       [&] {
         server(cleared);
         server(SpinWheelResult{SpinOutcome::Spins, 6});
       }},
  };
  for (const auto& [name, sketch, play] : kCases) {
    SCOPED_TRACE(name);
    startRun(sketch);
    play();
    waitForIdle();
    // Tries the wall again and again until it vanishes. One accepted tap ends the wait as well,
    // but leaves a DigCell behind, which the next line rejects.
    waitUntil([this] { return cell(4) != "#19" || takesTap(4); });
    EXPECT_THAT(sent<DigCell>(), testing::IsEmpty());
    wait(3);
    EXPECT_EQ(cell(22), "5001");
  }
}

TEST_F(ReservedWallsTest, WhenNoSweepFollowsTheClearThePlayerDigsOn) {
  // A covered monster is still on cell 0, and the visible one is gone before the clear arrives. No
  // death is left to start the sweep, so the walls must not stay held for it.
  startRun({"#m4 m4 . . #41"});
  monster(1).combat().playActionDead();
  wait(3);
  server(RoomCleared{5001, 22});
  wait(3);
  EXPECT_TRUE(takesTap(4));
}

}  // namespace
