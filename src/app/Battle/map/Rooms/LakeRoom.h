#pragma once
#include "app/Battle/map/Rooms/BigObjectRoom.h"

namespace app {

/// A lake that grants one wish.
class LakeRoom : public BigObjectRoom {
 public:
  LakeRoom(RunParts& run, const RoomKind& kind) : BigObjectRoom(run, kind, kBigObjectGrid) {}

  void enter() override;
  bool IsTouchedElement(int grid) override { return grid != objectGrid(); }
  void SetElementResult(int grid) override;
  /// The lake gets no marker.
  void ResetLockStatus() override;
};

}  // namespace app
