/*
 * Checks how the cells of the board behave during a run: what a wall hides, how fog opens, which
 * guards keep walls locked and which cells a marking selects. Tests draw a room as a text sketch,
 * act on the live run's terrain, fog, guards or target marks, and read the cells back. Cells count
 * from 0 in reading order, five to a row. Locks and flags settle over time, so waits separate a
 * state in change from its result.
 */
#include "app/Battle/Terrain/Terrain.h"

#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Terrain/CloudCell.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/Guards.h"
#include "app/Battle/Terrain/TargetMarks.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Common/Config/SkillTables.h"
#include "tests/Battle/RunTest.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class TerrainTest : public RunTest {
 protected:
  /// A room in which only these cells are in sight.
  void startInFog(const std::string& cells, const std::vector<int>& inSight) {
    // The hook captures inSight by reference, so it may run only while this call lasts.
    startRun({.cells = cells, .edit = [&](EnterRoomResult& room) { room.TipGrids = inSight; }});
  }
  // Call it only for a cell whose top tile is a wall: the result is dereferenced without a check.
  TerrainSoil& wall(int grid) { return *run().terrain->top<TerrainSoil>(grid); }
  // Looks at top tiles alone, so a locked tile under another one is not listed. The order is that
  // of allGrids, on which the ElementsAre checks depend.
  std::vector<int> locked() {
    std::vector<int> grids;
    for (const int grid : allGrids())
      if (run().terrain->top(grid)->getLockState()) grids.push_back(grid);
    return grids;
  }
  // A new marking replaces the one before, so a test can call this repeatedly and get the cells of
  // the latest marking alone.
  std::vector<int> targets(Marking marking, const SkillRow* skill = nullptr) {
    run().targetMarks->addSelect(marking, skill);
    return run().targetMarks->selectCells();
  }
};

TEST_F(TerrainTest, ObjectsHideUnderAWallAndShowWhenItGoes) {
  startRun({"#501 . . . ."});
  TerrainCell& stack = *run().terrain->cell(0);
  const TerrainElement* chest = stack.find<TerrainElement>();
  const TerrainElement* inserted = stack.insertElement(19);
  EXPECT_EQ(stack.getSecondTile(), inserted);
  EXPECT_FALSE(chest->visible() || inserted->visible());

  // The second wall slides in beneath the first, so one removal uncovers a wall and only the
  // second removal shows the objects.
  const TerrainSoil& laid = stack.insertSoil(WallId::Poison);
  EXPECT_EQ(stack.getSecondTile(), &laid);
  stack.removeTopTile();
  EXPECT_FALSE(chest->visible());
  stack.removeTopTile();
  EXPECT_TRUE(chest->visible() && inserted->visible());
}

// An unknown object leaves its cell empty, while an unknown wall id still gives a wall. The cells
// -5, 30 and 31 lie outside the board's 0 to 29 and must change nothing.
TEST_F(TerrainTest, UnknownIdsAndCellsAreSkipped) {
  startRun({"99999 [77] . . ."});
  run().terrain->ClickOpenClouds(30);
  run().terrain->createFlagOnSoil({{-5, 1}, {31, 900}});
  EXPECT_EQ(board(), RoomSketch::tidy(". # . . ."));
}

// Each cloud adds up four corner bits. The opened cell has 15, a side neighbour two bits (12, 5,
// 10 or 3) and a diagonal one a single bit (4, 8, 1 or 2).
TEST_F(TerrainTest, AnOpenedCellClearsItsCornersOnAllNeighbours) {
  startInFog("", {27});
  std::vector<int> frames;
  for (int y = 3; y >= 1; --y)
    for (int x = 2; x <= 4; ++x) frames.push_back(run().fog->cloudAt({x, y})->getTotalNumCodes());
  EXPECT_THAT(frames, ElementsAre(4, 12, 8, 5, 15, 10, 1, 3, 2));

  // Cell 26 gets 5 from cell 27 and 10 from cell 25, which makes 15 and opens it. Cell 6 gets one
  // bit each from 0 and 12, so two corners stay covered.
  run().fog->openClouds({25, 0, 12});
  EXPECT_TRUE(run().fog->isOpenedCloud(26)) << "between two open cells";
  EXPECT_FALSE(run().fog->isOpenedCloud(6)) << "between two that only touch its corners";
}

TEST_F(TerrainTest, OpeningTheFogLightsWallsAndMarksTheirMonsters) {
  startInFog("501 # #m2 # .", {0});
  ASSERT_FALSE(wall(1).ifOpen());
  run().terrain->cell(0)->top<TerrainElement>()->ClearTile();  // a chest opens the fog as it goes
  EXPECT_TRUE(wall(1).ifOpen());
  EXPECT_FALSE(wall(2).ifOpen());

  // Opening cell 1 lights its neighbour 2, whose hidden monster earns the flag. Wall 1 hides none
  // and stays without.
  run().terrain->ClickOpenClouds(1);
  wait(0.4);
  EXPECT_TRUE(wall(2).getHasFlagDisplay());
  EXPECT_FALSE(wall(1).getHasFlagDisplay());
}

// Cell 0 touches only the monster at 1, cell 9 only the one at 3, and cell 2 both. Diagonals
// count, as cell 9 shows, yet the wall 998 at cell 5 stays unlocked.
TEST_F(TerrainTest, AWallStaysLockedWhileAnyOtherGuardRemains) {
  startRun(
      {"#     m2 # m2 O "
       "[998] 19 . .  [999]"});
  EXPECT_THAT(locked(), ElementsAre(0, 2, 9));

  run().guards->removeLockNow(1);
  EXPECT_THAT(locked(), ElementsAre(2, 9));
  run().guards->addLock(1);

  monster(3).combat().playActionDead();
  wait(3);
  EXPECT_THAT(locked(), ElementsAre(0, 2));
}

TEST_F(TerrainTest, ALockThatIsClosingStillHoldsAndCanBeKept) {
  startRun({"# m2 . . ."});
  run().guards->removeLock(1);
  EXPECT_THAT(locked(), ElementsAre(0));
  // Guarding again during the closing must cancel it; otherwise the wall would be free after the
  // two seconds.
  run().guards->addLock(1);
  wait(2);
  EXPECT_THAT(locked(), ElementsAre(0));
  run().guards->removeLock(1);
  wait(2);
  EXPECT_THAT(locked(), IsEmpty());
}

TEST_F(TerrainTest, AWallThatReplacesALockedOneIsFreedWithIt) {
  // The entries call run() when they are invoked, so each acts on the run that startRun has just
  // made.
  const std::pair<const char*, std::function<void()>> kReplacements[] = {
      {"poison", [this] { run().boardEdits->addSpeilSoil_du(0, WallId::Poison); }},
      {"a bomb", [this] { run().boardEdits->addSpeilSoil_du(0, WallId::Bomb); }},
      {"what a devoured wall leaves", [this] { run().boardEdits->MosterRemoveSoil_du(0); }},
  };
  for (const auto& [name, replace] : kReplacements)
    for (const bool lockIsClosing : {false, true}) {
      SCOPED_TRACE(concat(name, lockIsClosing ? " under a closing lock" : ""));
      startRun({"[999] m2 . . ."});
      // The replacement comes either before the monster leaves, under a live lock, or after it,
      // while the lock closes. In both orders the new wall must end up free.
      if (!lockIsClosing) replace();
      EXPECT_THAT(locked(), ElementsAre(0));
      monster(1).combat().leave();
      if (lockIsClosing) replace();
      wait(2);
      EXPECT_THAT(locked(), IsEmpty());
    }
}

// Warning and arming are separate states: clearing the first must not disarm the objects beside
// the monster.
TEST_F(TerrainTest, ClearingAMonstersWarningsLeavesObjectsArmed) {
  startRun({"748 m2 756 . ."});
  run().terrain->top<TerrainElement>(0)->resetLock();
  run().guards->clearWarnings(1);
  for (const int grid : {0, 2}) {
    EXPECT_FALSE(run().terrain->top<TerrainElement>(grid)->hasWarning());
    EXPECT_TRUE(run().terrain->top<TerrainElement>(grid)->isArmed());
  }
}

TEST_F(TerrainTest, EachMarkingFindsItsTargets) {
  startRun({.cells = "m2 #  #m2 #  O "
                     ".  .  .   .  [1023] "
                     "19 19 19  19 19 "
                     "19 19 19  19 19 "
                     "19 19 19  19 19 "
                     "#  m2 .   19 19",
            .edit = [](EnterRoomResult& room) {
              // Only the first row is in sight, so the monster at cell 26 is no target for
              // AllMonster or Skill. Wall 1 is missing from Soil because the monster beside it
              // locks it.
              room.TipGrids = {0, 1, 2, 3, 4};
              room.monsterTipGrids = {{2, 1}};
            }});
  wait(0.4);
  EXPECT_THAT(targets(Marking::AllMonster), ElementsAre(0));
  EXPECT_THAT(targets(Marking::Soil), ElementsAre(2, 3));
  EXPECT_THAT(targets(Marking::SoilTip), ElementsAre(2));
  EXPECT_THAT(targets(Marking::ToAny), ElementsAre(0, 1, 2, 3, 4));
  EXPECT_THAT(targets(Marking::ToWhere), ElementsAre(5, 6, 7, 8, 27));
  EXPECT_THAT(targets(Marking::Owner), ElementsAre(27));

  SkillRow skill;
  skill.aim = int(SkillTargetType::SKill_TARGET_Owner_Or_Enemy);
  EXPECT_THAT(targets(Marking::Skill, &skill), ElementsAre(0, 27));
  EXPECT_EQ(bubble(), "");
  // No monster here is marked, so this skill finds nothing and a bubble says so. The skill before
  // it had targets and stayed silent.
  skill.id = 138;  // only for marked monsters
  skill.aim = int(SkillTargetType::Skill_TARGET_ENEMY_Specal);
  EXPECT_THAT(targets(Marking::Skill, &skill), IsEmpty());
  EXPECT_EQ(bubble(), "没有目标");
}

}  // namespace
