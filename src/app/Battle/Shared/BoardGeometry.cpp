/*
 * Converts between grid numbers, cells and points, and walks from a cell to those around it. A
 * grid number becomes a `CellPos`, then a point on the board, and `boardOffsetY` lifts that to the
 * screen; a touch goes the same way backwards.
 */
#include "app/Battle/Shared/BoardGeometry.h"

#include "platform/scene/Stage.h"

namespace app {
namespace {

constexpr double kCell = Battle::CELL_SIZE;
constexpr Vec2 kFirstCell{70, 425};  ///< the lower-left corner of the lower-left cell
/// Reaches a little beyond the cells. To the left and below, that margin counts for the nearest cell.
constexpr Rect kPlayArea{{60, 410}, {600, 720}};

Vec2 pointOf(CellPos cell, Vec2 anchor) {
  return kFirstCell + Vec2{cell.x + anchor.x, cell.y + anchor.y} * kCell;
}

}  // namespace

std::vector<int> neighbours(int grid, std::span<const GridStep> steps) {
  std::vector<int> found;
  if (!isValidGrid(grid)) return found;
  // Stepping by column and row keeps a step from wrapping into the next row: to the right of cell
  // 4 there is nothing, not cell 5.
  for (const GridStep step : steps)
    if (const int next = convertCellIndex(convertCellPos(grid) + step); next != kNoGrid)
      found.push_back(next);
  return found;
}

bool getDirect4Range(int grid, int radius, const std::function<bool(int)>& visit) {
  if (!isValidGrid(grid)) return false;
  for (int distance = 1; distance <= radius; ++distance) {
    // Cells outside the room are passed over. From cell 12 with radius 2, cells 7, 17, 11 and 13
    // come before 2, 22, 10 and 14.
    for (const GridStep step : Battle::Directs) {
      const int next =
          convertCellIndex(convertCellPos(grid) + GridStep{step.x * distance, step.y * distance});
      if (next != kNoGrid && visit(next)) return true;
    }
  }
  return false;
}

bool isInBossBlock(int grid) {
  const CellPos cell = convertCellPos(grid);
  const CellPos boss = convertCellPos(kCentreGrid);
  return isValidGrid(grid) && std::abs(cell.x - boss.x) <= 1 && std::abs(cell.y - boss.y) <= 1;
}

double boardOffsetY() {
  return stage.size().y / 2 - kCell * kRoomHeight + 56;
}

Vec2 getPositionByGrid(int grid, Vec2 anchor) {
  return pointOf(convertCellPos(grid), anchor);
}

Vec2 getUIPosByPosition(Vec2 onBoard) {
  return onBoard + Vec2{0, boardOffsetY() - 10};
}

Vec2 getUIPosByGrid(int grid, Vec2 anchor) {
  return getUIPosByPosition(getPositionByGrid(grid, anchor));
}

Vec2 getTouchPointByGrid(int grid, Vec2 anchor) {
  return getPositionByGrid(grid, anchor) + Vec2{0, boardOffsetY()};
}

std::optional<int> getGridByTouchPoint(Vec2 onScreen) {
  const Vec2 onBoard = onScreen - Vec2{0, boardOffsetY()};
  if (!kPlayArea.contains(onBoard)) return std::nullopt;
  const Vec2 inCells = (onBoard - kFirstCell) / kCell;
  // The conversion cuts towards zero, so a point just left of the first column still gives column
  // 0. The area check above limits how far out that can happen.
  const CellPos cell{int(inCells.x), int(inCells.y)};
  if (!isValidCellPos(cell)) return std::nullopt;
  return convertCellIndex(cell);
}

Vec2 getPositionByCellPosCloud(CellPos fogCell, Vec2 anchor) {
  // The room's cell {0, 0} is fog cell {1, 2}, so fog cell {0, 0} lies one column left of it and
  // two rows below.
  const CellPos frame = changeToCloudPos({0, 0});
  return pointOf({fogCell.x - frame.x, fogCell.y - frame.y}, anchor);
}

}  // namespace app
