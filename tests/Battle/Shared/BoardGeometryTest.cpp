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
  for (const auto& [onBoard, grid] : touches)
    EXPECT_EQ(getGridByTouchPoint(onBoard + Vec2{0, 160}), grid) << onBoard.x << ", " << onBoard.y;
}

TEST_F(BoardGeometryTest, NeighboursNeverWrapAroundAnEdge) {
  EXPECT_THAT(neighbours(0), ElementsAre(5, 1));
  EXPECT_THAT(neighbours(14, Battle::Directs8), ElementsAre(9, 8, 19, 18, 13));
  EXPECT_THAT(neighbours(kNoGrid), ElementsAre());
}

TEST_F(BoardGeometryTest, TheFogLiesExactlyOverItsCell) {
  for (const int grid : allGrids())
    EXPECT_EQ(getPositionByCellPosCloud(changeToCloudPos(convertCellPos(grid))), getPositionByGrid(grid));
}
