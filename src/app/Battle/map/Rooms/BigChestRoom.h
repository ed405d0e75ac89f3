#pragma once
#include "app/Battle/map/Rooms/BigObjectRoom.h"

namespace app {

/// A big chest, which a tap opens.
class BigChestRoom : public BigObjectRoom {
 public:
  BigChestRoom(RunParts& run, const RoomKind& kind) : BigObjectRoom(run, kind, kBigObjectGrid) {}

  void enter() override;
  bool IsTouchedElement(int grid) override { return grid != objectGrid(); }

 private:
  void use(TerrainElement& object) override;
};

}  // namespace app
