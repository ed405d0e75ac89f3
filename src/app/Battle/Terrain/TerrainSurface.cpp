/*
 * Shows one fixed floor picture; `soilId` is merely kept and changes nothing visible.
 */
#include "app/Battle/Terrain/TerrainSurface.h"

#include "platform/widgets/Image.h"

namespace app {

TerrainSurface::TerrainSurface(TerrainCell& tc, int soilId)
    : TerrainTile(tc, Floor::Surface), soilId_(soilId) {
  setName("floor");
  add<Image>("diwu/surface.png");
}

}  // namespace app
