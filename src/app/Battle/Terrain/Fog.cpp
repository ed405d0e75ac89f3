/*
 * Covers the room with fog tiles that are cleared corner by corner. Opening a cell clears its own
 * tile and the touching corners of the eight around it, so a cell can also become open through its
 * neighbours.
 */
#include "app/Battle/Terrain/Fog.h"

#include "app/Battle/Terrain/CloudCell.h"

namespace app {

namespace {

// `step` leads from the opened cell to a fog tile, and `codes` holds the corner bits to clear
// there. The tile at {-1, 0}, on the left, loses its two right corners.
struct SharedCorners {
  GridStep step;
  int codes;
};

/// The corners that the fog tiles around an opened cell have in common with it.
constexpr SharedCorners kOpening[] = {
    {{-1, 1}, CloudCell::RIGHT_BOTTOM}, {{0, 1}, CloudCell::LEFT_BOTTOM | CloudCell::RIGHT_BOTTOM},
    {{1, 1}, CloudCell::LEFT_BOTTOM},   {{-1, 0}, CloudCell::RIGHT_TOP | CloudCell::RIGHT_BOTTOM},
    {{0, 0}, CloudCell::MAX},           {{1, 0}, CloudCell::LEFT_TOP | CloudCell::LEFT_BOTTOM},
    {{-1, -1}, CloudCell::RIGHT_TOP},   {{0, -1}, CloudCell::LEFT_TOP | CloudCell::RIGHT_TOP},
    {{1, -1}, CloudCell::LEFT_TOP},
};

}  // namespace

Fog::Fog(RunParts& run) : RunPart(run, "fog") {
  Node& layer = run.board->adopt(make<Node>(), GZOrder::TERRAIN_CLOUD).setName("clouds");
  for (int index = 0; index < CloudSize::width * CloudSize::height; ++index) {
    CloudCell& cloud = layer.add<CloudCell>();
    cloud.setPosition(getPositionByCellPosCloud(convertCellPosCloud(index)));
    clouds_.push_back(&cloud);
  }
}

void Fog::openClouds(const std::vector<int>& grids) {
  for (const int grid : grids) {
    if (!isValidGrid(grid)) continue;
    for (const auto& [step, codes] : kOpening)
      if (CloudCell* cloud = cloudAt(changeToCloudPos(convertCellPos(grid)) + step))
        cloud->clearCorners(codes);
  }
}

// The grid is checked first, because the result of `cloudAt` is used without a test for null.
bool Fog::isOpenedCloud(int grid) const {
  return isValidGrid(grid) && cloudAt(changeToCloudPos(convertCellPos(grid)))->isOpened();
}

CloudCell* Fog::cloudAt(CellPos fogCell) const {
  const auto [x, y] = fogCell;
  if (x < 0 || x >= CloudSize::width || y < 0 || y >= CloudSize::height) return nullptr;
  // The tiles are stored with the highest y first: y = height - 1 gives the index x, and y = 0
  // falls in the last row.
  return clouds_[x + (CloudSize::height - 1 - y) * CloudSize::width];
}

}  // namespace app
