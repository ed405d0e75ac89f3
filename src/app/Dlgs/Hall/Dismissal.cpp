/*
 * Asks the server to dismiss a hero, and on success either opens the page for his legend or
 * settles without it.
 */
#include "app/Dlgs/Hall/Dismissal.h"

#include "app/Base/Ask.h"
#include "app/Dlgs/Hall/NewVahallaHuishouDlg.h"
#include "app/Toast/Toast.h"

namespace app {

static void HuishouVahalla(const HallHero& hero, const Handle<Node>& hub) {
  if (hub.get() == &stage.scene())
    openDlg<NewVahallaHuishouDlg>(Shade::None, hero);
  else
    client.sendMsg(SettleHallDismissal{});  // a run has begun: the reward comes without its page
}

bool dismissHallHero(const HallHero& hero) {
  // The reply comes later, so the scene is held by handle and the hero is copied.
  const Handle<Node> hub = stage.scene();
  return ask(DismissHallHero{hero.onlyID}, [hero, hub](const DismissalOrTombstone& reply) {
    if (reply.result == DismissalOutcome::NoRoom) toast.tip(TipKey::WarehouseFull);
    if (reply.result == DismissalOutcome::Done) HuishouVahalla(hero, hub);
  });
}

}  // namespace app
