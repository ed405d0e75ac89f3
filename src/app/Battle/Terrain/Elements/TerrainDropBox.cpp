#include "app/Battle/Terrain/Elements/TerrainDropBox.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/Flights.h"

namespace app {

void TerrainDropBox::addCurEffect() {
  armed_ = true;
  addLook();
  dimUnderFog();
}

void TerrainDropBox::custom() {
  if (!takeTap()) return;
  // The flight starts before the box leaves, because its icon and its starting point are read from
  // the box.
  run_.flights->dropFlyAni({FlightKind(kind()), icon(), screenPoint(), conf().linkIds.nth(1).text()});
  playAndLeave(clip(3));
}

}  // namespace app
