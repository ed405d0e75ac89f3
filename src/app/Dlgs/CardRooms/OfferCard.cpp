/*
 * Shows an offer's icon on a card that can be turned. Turning hides or shows the face layout,
 * while the shared card back helpers work on the sprite itself.
 */
#include "app/Dlgs/CardRooms/OfferCard.h"

#include "app/Dlgs/Controls/CardBack.h"
#include "platform/widgets/Layout.h"

namespace app {

OfferCard::OfferCard(RoomOffer offer) : offer_(std::move(offer)), face_(addLayout("ui/fanpaiUI.json")) {
  const bool isCard = offer_.kind == OfferKind::SkillCard;
  face_.widget("diban").setVisible(!isCard);
  face_.widget(isCard ? "ka" : "tubiao").adopt(makeIcon(offer_)).center();
}

void OfferCard::setSelected(bool selected) {
  face_.widget("xuankuang").setVisible(selected);
}

void OfferCard::layFaceDown() {
  if (isEmpty()) return;
  face_.setVisible(false);
  app::layFaceDown(*this);
}

Task OfferCard::turnFaceUp() {
  if (isEmpty()) return {};
  // The face stays hidden until the helper calls back, so the offer isn't visible too early.
  return app::turnFaceUp(*this, [this] { face_.setVisible(true); });
}

}  // namespace app
