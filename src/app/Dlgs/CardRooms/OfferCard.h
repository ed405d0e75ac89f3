#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/CardRooms/RoomOffer.h"
#include "platform/scene/Task.h"

namespace app {

/// An offer of a card room as a card that can be turned. Face down, all of them look alike.
class OfferCard : public BaseSprite {
 public:
  explicit OfferCard(RoomOffer offer);

  const RoomOffer& offer() const { return offer_; }
  void setSelected(bool selected);
  void layFaceDown();
  /// Ends when it has flashed.
  Task turnFaceUp();

 private:
  RoomOffer offer_;
  Layout& face_;
};

}  // namespace app
