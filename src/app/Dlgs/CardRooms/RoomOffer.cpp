/*
 * Turns what a room holds into offers, and offers into icons and descriptions. Depending on the
 * kind, roomOffers takes ids or items from the run or the puzzle and passes them to one of three
 * builders, which add names and pictures from the config. A missing config row leaves these empty
 * but doesn't drop the offer, so positions still match the server's list.
 */
#include "app/Dlgs/CardRooms/RoomOffer.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

// An id of 0 makes an offer too, which OfferCard treats as an empty place. The picture stays empty
// because the card itself is what flies.
RoomOffer cardOffer(int skillID) {
  RoomOffer offer{OfferKind::SkillCard, skillID};
  if (const auto skill = config.find<SkillRow>(skillID)) offer.name = skill->name;
  return offer;
}

RoomOffer bloodlineOffer(int id) {
  RoomOffer offer{OfferKind::Bloodline, id};
  if (const auto bloodline = config.find<XueMaiCTRow>(id)) {
    offer.name = bloodline->name;
    offer.picture = pathOf(config.find<ImageRow>(bloodline->imageID));
  }
  return offer;
}

RoomOffer goodsOffer(OfferKind kind, const ItemInfo& item) {
  RoomOffer offer{.kind = kind, .item = item};
  if (kind == OfferKind::ProfessionShard) {
    // Here itemID is the id of a profession. The offer gets the shard item made from it, while the
    // name is still looked up under the original id.
    offer.item = asItem(shardsOf(item.itemID, item.itemNum));
    if (const auto profession = config.find<ArmRow>(item.itemID)) offer.name = profession->name;
  } else if (const auto row = config.find<ItemRow>(item.itemID)) {
    offer.name = row->name;
    offer.rarity = row->rarity;
  }
  // Uses offer.item and not the parameter, so shards get the picture of the converted item. This
  // has to follow the branches above.
  offer.picture = pathOf(pictureOf(asReward(offer.item)));
  return offer;
}

NodePtr<Layout> makeBloodlineIcon(const RoomOffer& offer) {
  auto icon = make<Layout>("ui/tubiao02.json");
  Panel& holder = icon->show("pinji6").panel("tupian");
  // An offer without a picture keeps an empty frame.
  if (!offer.picture.empty()) holder.add<Image>(offer.picture).fitWidth(holder.size().x).center();
  return icon;
}

}  // namespace

std::vector<RoomOffer> roomOffers(OfferKind kind, const ElementState& puzzle) {
  std::vector<RoomOffer> offers;
  if (kind == OfferKind::SkillCard) {
    for (const int id : playerdata.pveMapInfo.skillIds) offers.push_back(cardOffer(id));
  } else if (kind == OfferKind::Bloodline) {
    for (const int id : puzzle.elemParams) offers.push_back(bloodlineOffer(id));
  } else {
    // Goods without item data become a blank item instead of being skipped. Offers are requested
    // by their position, so leaving one out would shift those behind it.
    for (const HeiShopItem& goods : playerdata.pveMapInfo.heiShopItems)
      offers.push_back(goodsOffer(kind, goods.equipInfo ? *goods.equipInfo : ItemInfo{}));
  }
  return offers;
}

NodePtr<> makeIcon(const RoomOffer& offer) {
  // Skill cards and bloodlines are sorted out first; the other three kinds share the item cell.
  if (offer.kind == OfferKind::SkillCard) return make<SkUnit>(CardUse::Pick, Card{offer.id});
  if (offer.kind != OfferKind::Bloodline) return make<BoxItemUnit>(asReward(offer.item));
  auto icon = makeBloodlineIcon(offer);
  icon->show("mingzi1").text("mingzitxt").set(offer.name);
  return icon;
}

NodePtr<> makeDescription(const RoomOffer& offer) {
  if (offer.kind != OfferKind::Bloodline) return make<ItemGridTips>(offer.item);
  auto panel = make<Layout>("ui/miaoshu.json");
  const auto bloodline = config.find<XueMaiCTRow>(offer.id);
  // Returns the unfilled panel, not null, so the caller can place it in either case.
  if (!bloodline) return panel;
  const PlainText text{.name = offer.name, .kind = "血脉碎片", .description = bloodline->pieceMiaoshu};
  // Bloodline fragments borrow the section for props. Both calls must name the same kind, or the
  // filled section would not be the one shown.
  fillPlainSection(*panel, ItemKind::Prop, text, makeBloodlineIcon(offer));
  showSection(*panel, ItemKind::Prop);
  return panel;
}

}  // namespace app
