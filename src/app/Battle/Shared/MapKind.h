#pragma once
#include "app/Common/Constants/MapKinds.h"

namespace app {

/// The kind of the run's gate; `None` for a gate without a row.
MapKind GetMapType();
/// Whether the run is a lesson of the training camp, which has no layers.
bool isTrainingRun();

}  // namespace app
