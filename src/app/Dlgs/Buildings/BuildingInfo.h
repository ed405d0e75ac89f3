#pragma once

namespace app {

/// A building of the player. The player's record keeps none: the owner of the cells supplies it.
struct BuildingInfo {
  int id = 0;
  int level = 0;       ///< 0: not built yet
  int productNum = 0;  ///< ready to be collected
};

}  // namespace app
