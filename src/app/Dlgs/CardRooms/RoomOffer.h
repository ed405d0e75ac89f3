#pragma once
#include <string>
#include <vector>

#include "app/Dlgs/CardRooms/OfferKind.h"
#include "app/Network/messages/Items.h"
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

struct ElementState;

/// One of the things that a card room offers.
struct RoomOffer {
  OfferKind kind = OfferKind::SkillCard;
  int id = 0;          ///< of the skill or the bloodline
  ItemInfo item = {};  ///< of the other kinds
  std::string name = {};
  std::string picture = {};  ///< what flies to the hero; a skill card flies itself
  int rarity = 0;
};

/// The offers of the current room, in the server's order.
std::vector<RoomOffer> roomOffers(OfferKind kind, const ElementState& puzzle);
/// The small cell of an offer.
NodePtr<> makeIcon(const RoomOffer& offer);
/// The panel that describes an offer other than a skill card.
NodePtr<> makeDescription(const RoomOffer& offer);

}  // namespace app
