#pragma once
#include <algorithm>
#include <array>
#include <cstdlib>
#include <vector>

#include "app/Common/Constants/Grid.h"

// The geometry of a room.
namespace practice::run {

using namespace app;

/// The eight cells around the centre, clockwise from the top left.
inline constexpr std::array kRing{6, 7, 8, 13, 18, 17, 16, 11};

using Grids = std::vector<int>;

constexpr int rowOf(int grid) {
  return grid / kRoomWidth;
}
constexpr int columnOf(int grid) {
  return grid % kRoomWidth;
}

/// Steps along rows and columns.
inline int stepsBetween(int a, int b) {
  return std::abs(rowOf(a) - rowOf(b)) + std::abs(columnOf(a) - columnOf(b));
}
/// The same cell, or one of the eight around it.
inline bool touches(int a, int b) {
  return std::abs(rowOf(a) - rowOf(b)) <= 1 && std::abs(columnOf(a) - columnOf(b)) <= 1;
}

template <class Test>
Grids gridsWhere(Test test) {
  Grids found;
  for (int grid = 0; grid < kGridCount; ++grid)
    if (test(grid)) found.push_back(grid);
  return found;
}

/// A cell and its four direct neighbours.
inline Grids crossAt(int centre) {
  return gridsWhere([=](int grid) { return stepsBetween(grid, centre) <= 1; });
}
/// A cell and the eight around it.
inline Grids blockAt(int centre) {
  return gridsWhere([=](int grid) { return touches(grid, centre); });
}
inline Grids rowAt(int cell) {
  return gridsWhere([=](int grid) { return rowOf(grid) == rowOf(cell); });
}
inline Grids columnAt(int cell) {
  return gridsWhere([=](int grid) { return columnOf(grid) == columnOf(cell); });
}

template <class Range, class Value>
bool holds(const Range& range, const Value& value) {
  return std::ranges::find(range, value) != std::ranges::end(range);
}

}  // namespace practice::run
