#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// Builds the object of a row, as the class that its `sorttype` names or else as a plain `TerrainElement`.
NodePtr<TerrainElement> makeElement(TerrainCell& tc, Row<MazeElementRow> conf);

}  // namespace app
