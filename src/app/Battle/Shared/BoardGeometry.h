#pragma once
#include <functional>
#include <optional>
#include <ranges>
#include <span>
#include <vector>

#include "app/Common/Constants/Battle.h"
#include "app/app.h"
#include "platform/base/Math.h"

// Where the cells of a room lie and in which order their pieces are drawn. The parts of a run name a cell by
// its grid number; a `CellPos` serves only to count rows and columns.
//
//    0  1  2  3  4
//    5  6  7  8  9
//   10 11 12 13 14
//   15 16 17 18 19
//   20 21 22 23 24
//   25 26 27 28 29
namespace app {

/// Column from the left and row from the bottom.
struct CellPos {
  int x = 0;
  int y = 0;
  constexpr CellPos operator+(GridStep step) const { return {x + step.x, y + step.y}; }
  constexpr bool operator==(const CellPos&) const = default;
};

// ---- Cells

constexpr auto allGrids() {
  return std::views::iota(0, kGridCount);
}
constexpr bool isValidCellPos(CellPos cell) {
  return cell.x >= 0 && cell.x < kRoomWidth && cell.y >= 0 && cell.y < kRoomHeight;
}
constexpr CellPos convertCellPos(int grid) {
  return {grid % kRoomWidth, kRoomHeight - 1 - grid / kRoomWidth};
}
/// `kNoGrid` outside the room.
constexpr int convertCellIndex(CellPos cell) {
  return isValidCellPos(cell) ? cell.x + (kRoomHeight - 1 - cell.y) * kRoomWidth : kNoGrid;
}
/// The cells of the room that the steps lead to, in their order: `neighbours(grid, Battle::Directs8)`.
std::vector<int> neighbours(int grid, std::span<const GridStep> steps = Battle::Directs);
/// Visits the cells up, down, left and right of a cell as far as `radius`, the nearer ones first. True as
/// soon as the visitor answers true.
bool getDirect4Range(int grid, int radius, const std::function<bool(int grid)>& visit);
/// Whether the cell is one of the nine that a boss covers.
bool isInBossBlock(int grid);

// ---- Points. The board's own coordinates count from the lower-left corner of the room's node.

inline constexpr Vec2 kCellCentre{0.5, 0.5};
inline constexpr Vec2 kCellFoot{0.5, 0};

/// How far above the screen's lower edge the board's coordinates begin.
double boardOffsetY();
/// A point of a cell on the board.
Vec2 getPositionByGrid(int grid, Vec2 anchor = kCellCentre);
/// Where the adventure screen shows what belongs to a point of the board, or of a cell.
Vec2 getUIPosByPosition(Vec2 onBoard);
Vec2 getUIPosByGrid(int grid, Vec2 anchor = kCellCentre);
/// A point of a cell on the screen, and the cell under such a point.
Vec2 getTouchPointByGrid(int grid, Vec2 anchor = kCellCentre);
std::optional<int> getGridByTouchPoint(Vec2 onScreen);

// ---- The fog has a grid of its own, `CloudSize`, which frames the room.

constexpr CellPos convertCellPosCloud(int index) {
  return {index % CloudSize::width, CloudSize::height - 1 - index / CloudSize::width};
}
constexpr CellPos changeToCloudPos(CellPos cell) {
  return {cell.x + 1, cell.y + 2};
}
Vec2 getPositionByCellPosCloud(CellPos fogCell, Vec2 anchor = kCellCentre);

// ---- Draw orders among the children of the room. A lower row stands in front of all rows above it.

namespace GZOrder {
inline constexpr int GROUND = 1;
inline constexpr int TERRAIN_CLOUD = 30;
inline constexpr int TERRAIN_SOIL2 = 40;  ///< the walls of the top row
inline constexpr int MAP_TOP = 2001;      ///< target marks
inline constexpr int WEATHER = 10000;

// Nothing is drawn at these.
inline constexpr int CLOUD1 = 150;
inline constexpr int TERRAIN_MAX = 2000;
inline constexpr int HIT_EFFECT = 2002;
inline constexpr int ATK_CELL_SIGN = 2003;
inline constexpr int MAP_DROP = 2055;
inline constexpr int EffEct = 2099;
inline constexpr int UI = 2102;
}  // namespace GZOrder

constexpr int getTerrainSoilZOrder(int grid) {
  return GZOrder::TERRAIN_SOIL2 + grid / kRoomWidth * 20;
}
constexpr int getRoleZOrder(int grid) {
  return getTerrainSoilZOrder(grid) - 7;
}
constexpr int getTerrainElementZOrder(int grid) {
  return getTerrainSoilZOrder(grid) - 8;
}
constexpr int getTerrainSurfaceZOrder(int grid) {
  return getTerrainSoilZOrder(grid) - 9;
}

}  // namespace app
