#pragma once
#include "app/Battle/map/Rooms/SlabRoom.h"

namespace app {

/// A game of pairs that bars the doors. Without tries, each mismatch must be fought before the game goes on.
class GuardedSlabRoom : public SlabRoom {
 public:
  using SlabRoom::SlabRoom;

  void enter() override;
  /// A slab that is turned already takes no second tap.
  bool takesTap(int grid) override;
  bool IsTouchedElement(int grid) override;
  void lastMonsterDied() override;
  void ResetRoomResult() override;
};

}  // namespace app
