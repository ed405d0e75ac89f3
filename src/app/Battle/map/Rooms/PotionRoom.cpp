/*
 * Points to the potion while it is unused and to the way out afterwards. The reply spends it and
 * opens the object, with a tip if there was nothing to heal.
 */
#include "app/Battle/map/Rooms/PotionRoom.h"

#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

void PotionRoom::enter() {
  run_.signals->AddTipEffect(isUnused() ? RoomHint::Potion : RoomHint::Leave);
}

void PotionRoom::endEncounter(const EncounterResult& reply) {
  if (reply.getNum == kWasHealthy) run_.floaters->tip(RunTip::NothingToHeal);
  spend();
  if (object()) object()->addOpenEffect();
}

}  // namespace app
