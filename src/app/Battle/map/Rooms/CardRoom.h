#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Dlgs/CardRooms/OfferKind.h"

namespace app {

/// A room in which the player takes one of several offers: drawn face down after a shuffle, or chosen openly.
class CardRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override;

 private:
  /// The notice board asks for a choice until one has been made, also if the player never touches it.
  void offer(OfferKind offers, bool isRandom);
};

}  // namespace app
