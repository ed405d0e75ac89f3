#pragma once
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Dlgs/Hosts/RoomHint.h"

namespace app {

/// Mushrooms, of which the hero may eat one, or a caged monkey.
class MushroomRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override { run_.signals->AddTipEffect(RoomHint::Mushroom); }
};

}  // namespace app
