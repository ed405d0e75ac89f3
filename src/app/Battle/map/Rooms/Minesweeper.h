#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {

/// Monsters hide under marked walls. An altar kills them where they lie, until it is used up or one is dug
/// out.
class Minesweeper : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override;
  void dug(int grid) override;
};

}  // namespace app
