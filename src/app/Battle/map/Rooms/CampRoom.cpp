/*
 * Runs a campfire that can be used once. While it is unused, `enter` asks the server for fallen
 * heroes, whose reply fills a panel on the screen. `endEncounter` spends the room and lets `sleep`
 * play the result, and the panel is emptied there, on leaving or at cleanup.
 */
#include "app/Battle/map/Rooms/CampRoom.h"

#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Elements/ChoiceElement.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/map/EventResults.h"
#include "app/Dlgs/Events/GouHuoLayer.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Run.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Panel.h"

namespace app {

CampRoom::CampRoom(RunParts& run, const RoomKind& kind) : BigObjectRoom(run, kind, kCentreGrid) {
  listen<FallenHeroes>([this](const FallenHeroes& reply) { OnCmdNotifyYindDiDead(reply); });
  listen<LeaveRoomResult>([this](const LeaveRoomResult&) { CloseindDiDead(); });
}

void CampRoom::enter() {
  if (isUnused()) client.sendMsg(AskFallenHeroes{run_.mapID});
}

// Without the exit tip of the base class, since the dialog may be opened again until
// `endEncounter` spends the room.
void CampRoom::use(TerrainElement& object) {
  object.custom();
}

void CampRoom::OnCmdNotifyYindDiDead(const FallenHeroes& reply) {
  gouhuo_ = run_.ui->centre().panel("gouhuo").setVisible(true);
  gouhuo_->add<GouHuoLayer>(reply.fiveRoleInfos).center();
}

void CampRoom::endEncounter(const EncounterResult& reply) {
  // Spent before the waits in `sleep`, so that no tap can reopen the fire meanwhile.
  spend();
  sleep(reply);
}

Task CampRoom::sleep(EncounterResult reply) {
  // A gain of crystals gets a plain pause and no update of the hero's health at the end.
  const bool dreams = reply.getType != EncounterGain::Crystals;
  if (!dreams)
    co_await seconds(kEventPause);
  else if (auto* fire = run_.terrain->top<ChoiceElement>(reply.gridNO))
    co_await fire->PlayGouhuoEffect(reply.getNum);

  CloseindDiDead();
  if (auto* fire = run_.terrain->top<TerrainElement>(reply.gridNO)) {
    fire->CloseDlg();
    fire->addOpenEffect();
  }
  if (!dreams) co_return;
  co_await seconds(kEventPause);
  run_.heroVitals->updateCurHPByWhen(eHP_When_Update::HP_Update_Answer_Question);
}

void CampRoom::CloseindDiDead() {
  if (gouhuo_) gouhuo_->setVisible(false).removeChildren();
  // Forgetting the handle lets a later call, such as the one at cleanup, find nothing to do.
  gouhuo_.reset();
}

}  // namespace app
