/*
 * Shows an encounter panel whose form depends on how many links the element's row has: a choice
 * between giving and fighting, or only an offer to feed. The choices leave through `send`, which
 * passes on the grid, the first link and, where one was picked, a card, and then waits for the
 * answer.
 */
#include "app/Battle/Terrain/Elements/TerrainXixueAndTreePepole.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Dlgs/Events/TreeAndXixueDlg.h"
#include "app/Dlgs/Hosts/RunHost.h"
#include "app/Network/Client.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/animation/Effect.h"

namespace app {

void TerrainXixueAndTreePepole::addCurEffect() {
  ChoiceElement::addCurEffect();
  // The scale is a percentage, and a row without one counts as 100, which is full size.
  eDisplay_->setScale(conf().Scale.valueOr(100) / 100);
}

void TerrainXixueAndTreePepole::custom() {
  if (!armed_) return;
  TerrainElement::custom();
  removeWarningNow();
  // `nth` counts from 1, so the choice between gift and fight reads links 1 to 3 and needs a size
  // of at least 3.
  if (conf().linkIds.size() > 2)
    offerGiftOrFight();
  else
    offerFeeding();
}

/// The links are the panel and the texts of its two buttons.
void TerrainXixueAndTreePepole::offerGiftOrFight() {
  const Wholes& links = conf().linkIds;
  const auto fight = [this] {
    send(GuestChoice::Fight);
    CloseDlg();
  };
  offer({.panel = EventPanel(links.nth(1)),
         .giveTextID = links.nth(2),
         .killTextID = links.nth(3),
         .onGive = [this] { give(); },
         .onKill = fight});
}

void TerrainXixueAndTreePepole::give() {
  const auto panel = EventPanel(conf().linkIds.nth(1));
  // These two want a card, so nothing is sent until the player has picked one. The callbacks run
  // after this method has returned, hence `whileAlive`.
  if (panel == EventPanel::TreePeople || panel == EventPanel::BullHead) {
    const auto chosen = whileAlive([this](uint32_t card) { send(GuestChoice::Give, card); });
    run_.dialogs->openSkillKu(LibraryKind::GiveAway, chosen).hold(Subscription(whileAlive([this] {
      giveUp();
    })));
  } else {
    send(GuestChoice::Give);
  }
  CloseDlg();
}

/// The links are the room option that holds the cost, and the panel.
void TerrainXixueAndTreePepole::offerFeeding() {
  const Wholes& links = conf().linkIds;
  offer({.panel = EventPanel(links.nth(2)),
         .giveTextID = roomTextID(),
         .variant = links.nth(1),
         .notes = conf().eventShuomings,
         .onGive = [this] { send(GuestChoice::Give); }});
}

void TerrainXixueAndTreePepole::send(GuestChoice choice, uint32_t cardOnlyID) {
  client.sendMsg(ChooseEncounter{grid(), choice, conf().linkIds.nth(1), cardOnlyID});
  awaitAnswer();
}

}  // namespace app
