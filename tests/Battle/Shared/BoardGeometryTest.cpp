/*
 * Checks how the board's five columns and six rows map to points on the screen, to neighbouring
 * cells and to the layer of fog. Cells count from 0 at the top left, row by row, while y grows
 * upwards.
 */
#include "app/Battle/Shared/BoardGeometry.h"

#include <gmock/gmock.h>

#include "tests/support/ScreenTest.h"

using namespace app;
using testing::ElementsAre;

using BoardGeometryTest = ScreenTest;

TEST_F(BoardGeometryTest, TheMarginCountsForACellOnlyToTheLeftAndBelow) {
  const struct {
    Vec2 onBoard;
    std::optional<int> grid;
  } touches[] = {{{62, 415}, 25},  {{649, 1120}, 4}, {{360, 830}, 12}, {{59, 500}, {}},
                 {{360, 405}, {}}, {{655, 500}, {}}, {{360, 1125}, {}}};
  // The points are noted without the 160 by which the board is raised on the screen. The cases sit
  // close to the edges: x = 62 is still in the first column and 59 is not.
  for (const auto& [onBoard, grid] : touches)
    EXPECT_EQ(getGridByTouchPoint(onBoard + Vec2{0, 160}), grid) << onBoard.x << ", " << onBoard.y;
}

TEST_F(BoardGeometryTest, NeighboursNeverWrapAroundAnEdge) {
  // The order is up, down, left, right. From cell 14, at the right edge, cell 15 would be one step
  // further but lies in the next row.
  EXPECT_THAT(neighbours(0), ElementsAre(5, 1));
  EXPECT_THAT(neighbours(14, Battle::Directs8), ElementsAre(9, 8, 19, 18, 13));
  EXPECT_THAT(neighbours(kNoGrid), ElementsAre());
}

TEST_F(BoardGeometryTest, AWalkGoesOutwardsWithinTheRoomUntilItsVisitorStopsIt) {
  // From cell 8 the first ring is 3, 13, 7, 9. In the second, 18 and 6 remain: two up leaves the
  // board, and two to the right would wrap into the next row. The walk from 12 stops at 2, before
  // 22, 10 and 14.
  const struct {
    int from, radius, stopAt;
    std::vector<int> visited;
  } walks[] = {{0, 1, kNoGrid, {5, 1}},
               {8, 2, kNoGrid, {3, 13, 7, 9, 18, 6}},
               {12, 2, 2, {7, 17, 11, 13, 2}},
               {kNoGrid, 1, kNoGrid, {}}};
  for (const auto& walk : walks) {
    std::vector<int> visited;
    const bool stopped = getDirect4Range(walk.from, walk.radius, [&](int grid) {
      visited.push_back(grid);
      return grid == walk.stopAt;
    });
    EXPECT_EQ(visited, walk.visited);
    EXPECT_EQ(stopped, walk.stopAt != kNoGrid);
  }
}

TEST_F(BoardGeometryTest, TheFogLiesExactlyOverItsCell) {
  for (const int grid : allGrids())
    EXPECT_EQ(getPositionByCellPosCloud(changeToCloudPos(convertCellPos(grid))), getPositionByGrid(grid));
}
