/*
 * Plays longer stretches of a run against the practice server, which is set up and changed by
 * short text orders such as "floor" or "gold 100". Its answers take time, so the cases wait for a
 * state or a fixed span before the next tap. What they check is the outcome on the board, in the
 * counters and in the player's data.
 */
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/Rooms/LampRiddle.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/RunTest.h"

using namespace app;

// Client and practice server together, by taps alone.
using PlayedRunTest = RunTest;

TEST_F(PlayedRunTest, ADigABlowAMonsterPhaseAndTheNextRoom) {
  playRun({"floor", "monster 4 11 500", "wall 1 11", "element 41 2"});
  tapCell(11);
  wait(1);
  waitForIdle();
  ASSERT_EQ(cell(11), "m4");

  attack(11);
  EXPECT_EQ(input(), "battle");
  EXPECT_TRUE(driver.waitFor([this] { return input() == "monsterStep"; }));
  waitForIdle();
  EXPECT_LT(monster(11).getMonsterInfo().curHP, 500);
  EXPECT_EQ(run().topBar->curRound(), 1);

  // One hit point is left, so the next blow is sure to kill and the exit on cell 2 can be used.
  order("monster 4 11 1");
  attack(11);
  waitForIdle();
  wait(2);
  const uint32_t left = playerdata.pveMapInfo.curRoomID;
  tapCell(2);
  wait(0.5);
  tap("queding");
  ASSERT_TRUE(driver.waitFor([] { return playerdata.pveMapInfo.curPos < 0; }));
  playerdata.roleInfo.basicInfo.bs = 0;  // without crystals the card pack stays shut
  waitFor("zhuanchangUI");
  wait(1);
  driver.tap(Vec2{360, 800});
  EXPECT_TRUE(driver.waitFor([this] { return !sees("zhuanchangUI"); }));
  EXPECT_NE(playerdata.pveMapInfo.curRoomID, left);
  EXPECT_EQ(input(), "idle");
}

TEST_F(PlayedRunTest, TheLampRiddleCanBeSolved) {
  playRun({"room 106", "gold 100000"});
  const auto& riddle = dynamic_cast<LampRiddle&>(*run().rules);
  // A failed go leaves the 600 in place and is tried again, up to five times.
  for (int go = 0; go < 5 && cell(12) == "600"; ++go) {
    tapCell(12);
    wait(0.3);
    tap("kaishi");
    // A go has several stages, and the loop ends when no presses are taken for 15 seconds. The
    // cells are copied first because the taps may change the list being walked.
    while (driver.waitFor([&] { return riddle.takesPresses(); }, 15))
      for (const int grid : std::vector(riddle.pressGrids())) tapCell(grid);
  }
  EXPECT_THAT(board(), testing::Not(testing::HasSubstr("601")));
}

TEST_F(PlayedRunTest, GoldUnderLooseRocksFliesToTheCounter) {
  // The large negative amount empties the purse before 100 is added, so the 115 at the end means
  // 15 from the rocks.
  playRun({"gold -999999", "gold 100", "floor", "element 70 12"});
  tapCell(12);
  wait(4);
  EXPECT_EQ(textOf("exploerUI1/jinbi"), "115");
  EXPECT_EQ(cell(12), ".");
}

TEST_F(PlayedRunTest, TheDoorBehindABossStaysHiddenAfterALogin) {
  playRun({"run 5 1 3", "room 301", "monster 4 0 300", "monster 4 4 300"});
  wait(0.5);
  for (const int corner : {0, 4}) {
    attack(corner);
    waitForIdle();
  }
  playRun({"energy 3"});  // the server sends the room again
  wait(0.5);
  const std::string hidden = cell(kDoorGrid);
  tapCell(kDoorGrid);
  wait(3);
  EXPECT_EQ(cell(kDoorGrid), hidden);
}

TEST_F(PlayedRunTest, EveryRoomOfTheSheetCanBeResumedAndEntered) {
  for (const auto& row : config.rows<MazeMapRow>()) {
    SCOPED_TRACE(concat("room ", int(row.ID)));
    // Takes the previous run off the stage before the next row starts its own.
    stage.scene().removeChildren();
    playRun({concat("room ", int(row.ID))});
    wait(1);
    // The same room twice: first as the one a login resumes, then entered from within the run.
    order(concat("room ", int(row.ID)));
    wait(1);
    EXPECT_EQ(run().conf->ID, row.ID);
    EXPECT_EQ(input(), "idle");
  }
}
