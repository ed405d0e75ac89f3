/*
 * Offers the release of an armed monkey, and waits for the answer once the request is sent.
 */
#include "app/Battle/Terrain/Elements/TerrainMonkey.h"

#include "app/Dlgs/Events/TreeAndXixueDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

// Goes where TerrainMogu puts its colour in the same message.
constexpr int kFreeTheMonkey = -1;

void TerrainMonkey::custom() {
  if (!armed_) return;
  TerrainElement::custom();
  const auto release = [this] {
    client.sendMsg(FeedCreature{kFreeTheMonkey, grid()});
    awaitAnswer();
  };
  offer({.panel = EventPanel::Monkey, .notes = conf().eventShuomings, .onGive = release});
}

}  // namespace app
