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

/// The kind of the run's gate; `None` for a gate without a row.
MapKind GetMapType();
/// Whether the run is a lesson of the training camp, which has no layers.
bool isTrainingRun();

}  // namespace app
