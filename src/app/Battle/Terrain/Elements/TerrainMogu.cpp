/*
 * Offers the mushroom after an accepted tap; once it is eaten, awaitAnswer keeps a later give-up
 * from arming it again.
 */
#include "app/Battle/Terrain/Elements/TerrainMogu.h"

#include "app/Dlgs/Events/TreeAndXixueDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

void TerrainMogu::custom() {
  if (!takeTap()) return;
  TerrainElement::custom();
  removeWarningNow();
  const int colour = conf().linkIds.nth(1);
  // colour is captured by value, as the callback runs after custom has returned.
  const auto eat = [this, colour] {
    client.sendMsg(FeedCreature{colour, grid()});
    awaitAnswer();
  };
  offer({.panel = EventPanel::Mushroom,
         .giveTextID = conf().linkIds.nth(2),
         .variant = colour,
         .notes = conf().eventShuomings,
         .onGive = eat});
}

}  // namespace app
