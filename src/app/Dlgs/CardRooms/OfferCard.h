#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/CardRooms/RoomOffer.h"
#include "platform/scene/Task.h"

namespace app {

/// An offer of a card room as a card that can be turned. Face down, all of them look alike, but for an empty
/// place, which stays as it is.
class OfferCard : public BaseSprite {
 public:
  explicit OfferCard(RoomOffer offer);

  const RoomOffer& offer() const { return offer_; }
  /// The server has dealt no card.
  bool isEmpty() const { return offer_.kind == OfferKind::SkillCard && offer_.id == 0; }
  void setSelected(bool selected);
  void layFaceDown();
  /// Ends when it has flashed.
  Task turnFaceUp();

 private:
  RoomOffer offer_;
  Layout& face_;
};

}  // namespace app
