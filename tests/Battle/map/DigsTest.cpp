/*
 * Follows a dig from the tap to the bare cell and checks which part waits for the server. An
 * ordinary wall falls when its knock has played, while special walls and objects stay until a
 * DigResult names them. Drops may arrive before the wall is gone and have to wait for it. The
 * sketches passed to startRun() and the text from board() share one notation, so before and after
 * can be compared directly.
 */
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/RunTest.h"

using namespace app;
using testing::SizeIs;

namespace {

using DigsTest = RunTest;

TEST_F(DigsTest, AWallIsDugOnceAndWithoutWaitingForTheServer) {
  startRun({"#19 O . . ."});
  // The second tap hits a wall that is being dug already and the third a cell without a wall, so
  // one request goes out.
  for (const int grid : {0, 0, 1}) tapCell(grid);
  EXPECT_THAT(sent<DigCell>(), SizeIs(1));
  EXPECT_EQ(cell(0), "#19");
  wait(1);
  EXPECT_EQ(board(), RoomSketch::tidy("19 O . . ."));
}

TEST_F(DigsTest, EachDropLandsOnItsOwnCellWhenItsWallIsGone) {
  startRun({"# # # . ."});
  for (const int grid : {0, 1, 2}) tapCell(grid);
  // The drops arrive in another order than the taps and before the walls have fallen. They must be
  // kept by cell, not handed out in order of arrival.
  server(DigDrop{1, 19});
  server(DigDrop{0, 11});
  EXPECT_EQ(board(), RoomSketch::tidy("# # # . ."));
  ASSERT_TRUE(driver.waitFor([&] { return cell(1) == "19"; }, 2));
  EXPECT_EQ(cell(0), ".") << "coins fall first";
  wait(1.5);
  server(DigDrop{2, 20});
  EXPECT_EQ(board(), RoomSketch::tidy("11 19 20 . ."));
}

TEST_F(DigsTest, ADugUpMonsterGuardsAndGetsNoDrop) {
  startRun({"#m2 # . . ."});
  tapCell(0);
  EXPECT_EQ(input(), "monsterStep");
  // The monster takes the cell, so a drop for it is discarded. The monster also locks the wall
  // beside it.
  server(DigDrop{0, 19});
  wait(1);
  EXPECT_EQ(cell(0), "m2");
  EXPECT_TRUE(monster(0).IsShow());
  EXPECT_TRUE(run().terrain->top(1)->getLockState());
}

TEST_F(DigsTest, ADigSparesAWallThatWasLaidDuringItsKnock) {
  startRun({"# . . . ."});
  tapCell(0);
  // The wall is exchanged while the knock plays. The end of the knock must remove the wall it
  // began with, not whatever lies on top by then.
  run().terrain->cell(0)->removeTopTile();
  run().terrain->cell(0)->insertSoil(WallId::Poison);
  wait(1);
  EXPECT_EQ(cell(0), "[998]");
}

TEST_F(DigsTest, SpecialWallsGoWithTheAnswerAndSomeLeaveAWall) {
  startRun({"[994] [995] [996] [997] [998]  [999] . . . .  . . . . [998]m2"});
  const std::string before = board();
  for (const int grid : {0, 1, 2, 3, 4, 5, 14}) tapCell(grid);
  wait(1);
  EXPECT_EQ(board(), before);
  // Once answered, 994 and 998 leave a bare cell, while 995, 996, 997 and 999 leave an ordinary
  // wall that must be dug again.
  for (const DigCell& dig : sent<DigCell>()) server(DigResult{0, dig.gridNO, PickGood::SpecialWall});
  wait(1);
  EXPECT_EQ(board(), RoomSketch::tidy(". # # # .  # . . . .  . . . . m2"));
  EXPECT_TRUE(monster(14).IsShow());
}

TEST_F(DigsTest, TheAnswerToATapRemovesOnlyTheObjectsThatItNames) {
  startRun({"57 72 72 # ."});
  server(DigResult{0, 0, PickGood::StrengthRune});
  server(DigResult{0, 1, PickGood::SpentObject});
  server(DigResult{0, 2, PickGood::Nothing});
  // An ordinary wall, a bare cell and an index off the board. An answer that does not fit its cell
  // must change nothing there.
  for (const int grid : {3, 4, 99})
    for (const auto pickGood : {PickGood::SpentObject, PickGood::CounterSeal, PickGood::SpecialWall})
      server(DigResult{0, grid, pickGood});
  EXPECT_EQ(cell(0), "57") << "a rune fades first";
  wait(1);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 72 # ."));
}

}  // namespace
