#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Common/Constants/MapKinds.h"

namespace app {

struct MapRow;

/// The row of the run's gate, if there is one. Lessons of the training camp are numbered like gates: ask
/// `isTrainingRun` first where it matters.
Row<MapRow> currentGate();
/// Its kind; `None` for a gate without a row.
MapKind GetMapType();
/// Whether the run is a lesson of the training camp, which has no layers.
bool isTrainingRun();

}  // namespace app
