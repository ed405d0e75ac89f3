#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {

/// A room in which the player takes one of several offers: drawn face down after a shuffle, or chosen openly.
class CardRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override;
};

}  // namespace app
