/*
 * Asks the room at each tap, and sends the press with its grid only if PressLampBulb returns true.
 */
#include "app/Battle/Terrain/Elements/TerrainLampBulb.h"

#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

void TerrainLampBulb::custom() {
  TerrainElement::custom();
  if (run_.room->PressLampBulb()) client.sendMsg(PressLamp{grid()});
}

}  // namespace app
