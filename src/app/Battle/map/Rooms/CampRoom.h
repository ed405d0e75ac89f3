#pragma once
#include "app/Battle/map/Rooms/BigObjectRoom.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

/// A campfire at which the hero can sleep once, among the ghosts of fallen heroes.
class CampRoom : public BigObjectRoom {
 public:
  CampRoom(RunParts& run, const RoomKind& kind);

  void enter() override;
  void endEncounter(const EncounterResult& reply) override;

 private:
  void use(TerrainElement& object) override;
  /// Seats the fallen heroes around the campfire.
  void OnCmdNotifyYindDiDead(const FallenHeroes& reply);
  Task sleep(EncounterResult reply);
  /// Removes the fallen heroes from the campfire.
  void CloseindDiDead();
  void onCleanup() override { CloseindDiDead(); }

  Handle<Node> gouhuo_;  ///< the screen's panel for the ghosts, while they are shown
};

}  // namespace app
