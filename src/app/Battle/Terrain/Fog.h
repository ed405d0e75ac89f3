#pragma once
#include <vector>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RunPart.h"

namespace app {

class CloudCell;

/// The fog over the room and its margin. It starts closed and never closes again.
class Fog : public RunPart {
 public:
  explicit Fog(RunParts& run);

  /// Clears the four corners of each cell. The tiles there keep their look: see `Terrain::ClickOpenClouds`.
  void openClouds(const std::vector<int>& grids);
  /// Whether all corners of a cell are clear, be it through its neighbours. False outside the room.
  bool isOpenedCloud(int grid) const;

  /// The tile at a position of the fog's own grid; nothing outside it.
  CloudCell* cloudAt(CellPos fogCell) const;

 private:
  std::vector<CloudCell*> clouds_;  ///< by fog index; they live as long as the board
};

}  // namespace app
