#include "app/Battle/Terrain/Elements/TerrainLampBulb.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/TileHost.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

void TerrainLampBulb::custom() {
  TerrainElement::custom();
  if (run_.tileHost->PressLampBulb()) client.sendMsg(PressLamp{grid()});
}

}  // namespace app
