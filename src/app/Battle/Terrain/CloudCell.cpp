/*
 * Picks a frame of the cloud atlas by a bit mask of cleared corners; bits are only added, so a
 * cleared corner stays cleared.
 */
#include "app/Battle/Terrain/CloudCell.h"

#include "app/Common/Constants/Battle.h"

namespace app {

namespace {

constexpr int kOpacity = 180;
// The atlas holds the frames column by column.
constexpr int kFramesInColumn = 4;
constexpr double kPitch = 119;
constexpr double kMargin = 1;

}  // namespace

CloudCell::CloudCell() : Image("ui/explorecommon/cloud/cloud.png") {
  setOpacity(kOpacity);
  showFrame();
}

void CloudCell::clearCorners(int codes) {
  if ((numCodes_ | codes) == numCodes_) return;
  numCodes_ |= codes;
  showFrame();
}

void CloudCell::showFrame() {
  // Codes 6 give column 1 and row 2, so the part starts at (120, 239).
  const int column = numCodes_ / kFramesInColumn;
  const int row = numCodes_ % kFramesInColumn;
  setPart({{kMargin + kPitch * column, kMargin + kPitch * row}, {Battle::CELL_SIZE, Battle::CELL_SIZE}});
}

}  // namespace app
