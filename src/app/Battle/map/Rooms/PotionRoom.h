#pragma once
#include "app/Battle/map/Rooms/BigObjectRoom.h"

namespace app {

/// A wizard's cabinet with one unstable potion.
class PotionRoom : public BigObjectRoom {
 public:
  PotionRoom(RunParts& run, const RoomKind& kind) : BigObjectRoom(run, kind, kBigObjectGrid) {}

  void enter() override;
  void endEncounter(const EncounterResult& reply) override;
};

}  // namespace app
