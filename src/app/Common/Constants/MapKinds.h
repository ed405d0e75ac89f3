#pragma once

namespace app {

/// Column `leixing` of the gates.
enum class MapKind {
  None = 0,
  Tutorial = 1,
  Training = 2,
  Chapter = 3,
  Challenge = 4,
  Temple = 5,
  Tower = 6,
  Arena = 7
};

}  // namespace app
