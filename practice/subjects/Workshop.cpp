/*
 * Answers the four workshop requests, which change pieces that are worn or lie in the warehouse.
 * Enhancing, rerolling and awakening share one path: `findPiece` makes a copy, the handler changes
 * it, and `storePiece` writes it back under the same `onlyID`. Payment comes after the checks, so
 * a refusal leaves the account as it was. Merging instead removes its three pieces and grants a
 * new one.
 */
#include <algorithm>
#include <set>

#include "app/Common/Config/ItemTables.h"
#include "app/Network/messages/Workshop.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Hero.h"
#include "practice/Server.h"
#include "practice/run/Dice.h"

// The equipment workshop: enhance, merge, reroll, awaken.
namespace practice {

namespace {

using Piece = std::shared_ptr<ItemInfo>;

// Belongs to the account, so that one draw after another uses the same dice.
struct Luck {
  run::Dice dice;
};

// Only the kind and level are set here; `completeItem` gets the piece before anyone else does.
Piece makePiece(const EquipmentRow& row, int level, const Config& sheets) {
  const Piece piece = std::make_shared<ItemInfo>(ItemInfo{.itemID = row.ID, .equipLevel = level});
  completeItem(*piece, sheets);
  return piece;
}

// ---- The piece that a request names

/// The piece as a hall hero wears it or, without one, as the current hero does.
WornEquip* findWorn(const Account& account, uint32_t hallHero, uint32_t onlyID) {
  // Null if there is no such wearer, or if it does not wear the piece.
  const auto among = [=](const auto& wearer) -> WornEquip* {
    if (!wearer) return nullptr;
    const auto piece = std::ranges::find(wearer->equips, onlyID, &WornEquip::onlyID);
    return piece == wearer->equips.end() ? nullptr : piece->get();
  };
  // A `hallHero` of 0 stands for the current hero.
  return hallHero != 0 ? among(findHallHero(account, hallHero)) : among(account.hero());
}

/// A copy to work on, or null unless it is equipment.
Piece findPiece(const Player& player, uint32_t hallHero, uint32_t onlyID) {
  if (const WornEquip* worn = findWorn(*player.account, hallHero, onlyID)) return asStack(*worn);
  // The warehouse is searched only for the current hero. A request that names a hall hero fails if
  // that hero does not wear the piece.
  const Piece stack = hallHero == 0 ? findStack(*player.account, onlyID) : nullptr;
  return stack && player.sheets().find<EquipmentRow>(stack->itemID) ? std::make_shared<ItemInfo>(*stack)
                                                                    : nullptr;
}

/// Writes the copy back to where it was found, and sends that record.
void storePiece(Player& player, uint32_t hallHero, const ItemInfo& piece) {
  // The piece is looked up again by its `onlyID`, so a handler must not change that in the copy,
  // nor remove the original before this call.
  WornEquip* worn = findWorn(*player.account, hallHero, piece.onlyID);
  if (!worn) {
    *findStack(*player.account, piece.onlyID) = piece;
    return tellWarehouse(player);
  }
  // The old state is kept, as a hall hero's reckoning needs it below.
  const WornEquip before = std::exchange(*worn, *asWorn(piece));
  if (hallHero == 0) return tellEquipment(player, *player.account->hero());
  const auto hero = findHallHero(*player.account, hallHero);
  // The old piece is reckoned out and the new one in, so that the piece does not count twice for
  // the hero.
  reckonPiece(*hero, before, -1, player.sheets());
  reckonPiece(*hero, *worn, 1, player.sheets());
  player.tell(HallHeroChanged{hero});
}

// ---- Enhancing

/// The experience of one unit, if the stack can be fed to equipment.
std::optional<int> worthOf(const ItemInfo& stack, const Config& sheets) {
  if (const auto equipment = sheets.find<EquipmentRow>(stack.itemID)) {
    // Equipment is worth what its level and quality say; the experience gathered towards its next
    // level does not count. Without a row for the level it is worth 0, but can still be fed.
    const auto level = sheets.find<EquipExpRow>(stack.equipLevel);
    return level ? level->provideExps.nth(equipment->quality) : 0;
  }
  const auto row = sheets.find<ItemRow>(stack.itemID);
  // Of the other items, only iron can be fed. No value means that the stack is refused, unlike a
  // value of 0.
  if (!row || row->type != ItemType::IRON) return {};
  return row->provExp;
}

/// The experience of the materials, if there are any and the warehouse holds them all.
std::optional<int> worthOf(const EnhanceEquip& request, const Player& player) {
  // The piece itself is in the set from the start, so it cannot be fed to itself. A material named
  // twice fails the same insertion.
  std::set<uint32_t> named{request.onlyID};
  // Stays without a value when the request names no materials, which the caller treats as lacking
  // them.
  std::optional<int> exp;
  for (const auto& [onlyID, units] : request.materials) {
    const Piece stack = findStack(*player.account, onlyID);
    const auto worth = stack ? worthOf(*stack, player.sheets()) : std::nullopt;
    if (!worth || !named.insert(onlyID).second || units < 1 || units > stack->itemNum) return {};
    // For example, 3 units worth 100 and 2 worth 50 make 400.
    exp = exp.value_or(0) + *worth * units;
  }
  return exp;
}

// Relies on `worthOf` having accepted the request: the stacks exist, differ and hold enough units.
void useUp(Player& player, const std::vector<EnhanceMaterial>& materials) {
  std::vector<uint32_t> emptied;
  for (const auto& [onlyID, units] : materials)
    if ((findStack(*player.account, onlyID)->itemNum -= units) == 0) emptied.push_back(onlyID);
  // If no stack was emptied, the smaller counts still have to be sent.
  if (takeStacks(player, emptied).empty()) tellWarehouse(player);
}

/// Returns the gold for the levels gained.
int feed(ItemInfo& piece, int exp, int cap, const Config& sheets) {
  const int before = piece.equipLevel;
  int price = 0;
  piece.curExp += exp;
  // A piece at level 3 with 250 experience, where levels 3 and 4 ask for 100 and 120, reaches
  // level 5 and keeps 30. The price is the `jinbi` of both steps. At the cap, what is left stays
  // in `curExp`.
  for (; piece.equipLevel < cap; ++piece.equipLevel) {
    const auto step = sheets.find<EquipExpRow>(piece.equipLevel);
    if (!step || piece.curExp < step->jingyan) break;
    piece.curExp -= step->jingyan;
    price += step->jinbi;
  }
  // The attributes grow once for all levels gained, from the level before to the one reached.
  for (auto* entries : {&piece.equipBaseEntrys, &piece.equipPinzhiEntrys})
    for (EquipEntry& entry : *entries)
      entry.attriVal += entryGrowth(entry.entryID, before, piece.equipLevel, sheets);
  return price;
}

void onEnhance(Player& player, const EnhanceEquip& request) {
  using enum EnhanceOutcome;
  const Piece piece = findPiece(player, request.flag, request.onlyID);
  if (!piece) return player.tell(EnhanceEquipResult{Refused});
  const int cap = player.sheets().find<EquipmentRow>(piece->itemID)->jieceng;
  if (piece->equipLevel >= cap) return player.tell(EnhanceEquipResult{AtCap});
  const auto exp = worthOf(request, player);
  if (!exp) return player.tell(EnhanceEquipResult{LacksMaterials});
  // The price is known only after the levels are counted, so the copy is fed before the payment.
  // If the gold is lacking, the copy is dropped and the account keeps its piece and materials.
  const int price = feed(*piece, *exp, cap, player.sheets());
  if (!pay(player, {gold(price)})) return player.tell(EnhanceEquipResult{LacksGold});

  // Nothing refuses the request from here on, so the materials can go and the piece can be stored.
  useUp(player, request.materials);
  storePiece(player, request.flag, *piece);
  player.publish(EquipmentEnhanced{piece->equipLevel});
  player.tell(EnhanceEquipResult{Done, piece});
}

// ---- Merging

/// The same kind of piece in the next quality; after the best quality, in the next tier. 0 for none.
int mergedForm(const EquipmentRow& piece, const Config& sheets) {
  constexpr int kBestQuality = 5;
  // Quality 3 in tier 2 looks for quality 4 in tier 2; quality 5 in tier 2 looks for quality 5 in
  // tier 3.
  const int quality = std::min(piece.quality + 1, kBestQuality);
  const int tier = piece.cengji1 + (piece.quality == kBestQuality ? 1 : 0);
  for (const EquipmentRow& row : sheets.rows<EquipmentRow>())
    if (row.position == piece.position && row.position2 == piece.position2 && row.quality == quality &&
        row.cengji1 == tier)
      return row.ID;
  return 0;
}

/// The three different pieces of a request, if they are of one tier, quality and slot; else none.
std::vector<Piece> piecesOf(const MergeEquip& request, const Player& player) {
  constexpr size_t kPieces = 3;
  const auto& ids = request.onlyIDs;
  // The set drops repeated ids, so one piece named three times does not pass.
  if (ids.size() != kPieces || std::set(ids.begin(), ids.end()).size() != kPieces) return {};
  const auto sortOf = [&](const Piece& piece) {
    const auto row = player.sheets().find<EquipmentRow>(piece->itemID);
    // `position2` is not compared. Where it differs, the first piece decides the form of the
    // result.
    return std::tuple<int, int, int>(row->cengji1, row->quality, row->position);
  };
  std::vector<Piece> pieces;
  for (const uint32_t onlyID : ids) {
    // With 0 as the hero, pieces of the current hero and of the warehouse are found, but none that
    // a hall hero wears.
    pieces.push_back(findPiece(player, 0, onlyID));
    if (!pieces.back() || sortOf(pieces.back()) != sortOf(pieces.front())) return {};
  }
  return pieces;
}

/// The experience that went into the pieces comes back as iron, the most precious first.
std::vector<RewardItem> refundFor(const std::vector<Piece>& pieces, const Config& sheets) {
  constexpr int kIrons[] = {1004, 1003, 1002, 1001};
  int exp = 0;
  for (const Piece& piece : pieces) {
    exp += piece->curExp;
    // A level 3 piece with 20 experience counts the steps of levels 1 and 2, plus those 20.
    for (int level = 1; level < piece->equipLevel; ++level) exp += sheets.find<EquipExpRow>(level)->jingyan;
  }
  std::vector<RewardItem> refund;
  // With irons worth 500, 100, 50 and 10, an experience of 1265 gives 2, 2, 1 and 1 of them. The
  // last 5 are lost, as no iron is small enough.
  for (const int iron : kIrons) {
    const int worth = sheets.find<ItemRow>(iron)->provExp;
    if (exp >= worth) refund.push_back({iron, exp / worth});
    exp %= worth;
  }
  return refund;
}

/// The new piece and what is handed back. The best form has none above it, and comes out at its highest
/// level.
MergeEquipResult merged(const std::vector<Piece>& pieces, const Config& sheets) {
  const auto first = sheets.find<EquipmentRow>(pieces.front()->itemID);
  // A form of 0 means that there is none above. Then the first piece's own kind comes out at its
  // cap, and no iron is handed back.
  if (const int form = mergedForm(*first, sheets))
    return {MergeOutcome::Done, makeItem(form, 1, sheets), refundFor(pieces, sheets)};
  return {MergeOutcome::Done, makePiece(*first, first->jieceng, sheets)};
}

void onMerge(Player& player, const MergeEquip& request) {
  using enum MergeOutcome;
  const Config& sheets = player.sheets();
  const std::vector<Piece> pieces = piecesOf(request, player);
  if (pieces.empty()) return player.tell(MergeEquipResult{Refused});
  const auto first = sheets.find<EquipmentRow>(pieces.front()->itemID);
  // One row prices the merge, as the three pieces share a tier.
  const auto tier = sheets.find<HechengRow>(first->cengji1);
  // The account must be past the map of the row: a `mapID` of 10 needs a `toMapID` of at least 11.
  if (!tier || player.account->map.toMapID <= tier->mapID) return player.tell(MergeEquipResult{Refused});
  if (!pay(player, {gold(tier->jinbi)})) return player.tell(MergeEquipResult{LacksGold});

  // The pieces may lie in the warehouse or be worn, so both places are cleared. `pieces` holds
  // copies, which `merged` can still read afterwards.
  takeStacks(player, request.onlyIDs);
  const auto isMerged = [&](const auto& worn) {
    return std::ranges::count(request.onlyIDs, worn->onlyID) > 0;
  };
  if (HeroInfo* hero = player.account->hero(); hero && std::erase_if(hero->equips, isMerged) > 0)
    tellEquipment(player, *hero);

  const MergeEquipResult reply = merged(pieces, sheets);
  // The gains are taken from the reply, so what is granted and what is told agree.
  Goods gains{item(reply.finaEquipInfo)};
  for (const RewardItem& iron : reply.retAwardItems) gains.push_back(amountOf(iron));
  grant(player, gains);
  player.publish(EquipmentMerged{});
  player.tell(reply);
}

// ---- Rerolling and awakening

/// A quality attribute that the piece does not have, worth a little more or not by luck.
EquipEntry drawEntry(Player& player, const ItemInfo& piece) {
  constexpr int kMostLuck = 2;
  const auto row = player.sheets().find<EquipmentRow>(piece.itemID);
  std::vector<int> choices(row->pinzhiAttrs.begin(), row->pinzhiAttrs.end());
  // With choices 1, 2 and 3 on a piece that has 1 and 2, only 3 is left. Erasing stops at the last
  // choice, so that there is one to pick even if the piece has it already.
  for (const EquipEntry& entry : piece.equipPinzhiEntrys)
    if (choices.size() > 1) std::erase(choices, entry.entryID);
  run::Dice& dice = player.account->own<Luck>().dice;
  EquipEntry entry = makeEntry(dice.pick(choices), *row, piece.equipLevel, player.sheets());
  entry.attriVal += dice.roll(0, kMostLuck);
  return entry;
}

void onReroll(Player& player, const RerollEquip& request) {
  using enum RerollOutcome;
  const Piece piece = findPiece(player, request.flag, request.onlyID);
  // The request needs one flag for each quality attribute, as they are matched by index below.
  if (!piece || request.lockFlags.size() != piece->equipPinzhiEntrys.size())
    return player.tell(RerollEquipResult{Refused});
  auto& entries = piece->equipPinzhiEntrys;
  const int locks = int(std::ranges::count(request.lockFlags, 1));
  // Checked before the payment, as nothing would be rerolled. A piece without quality attributes
  // ends here too.
  if (locks == std::ssize(entries)) return player.tell(RerollEquipResult{AllLocked});
  // The prices come from the row of level 1, whatever the level of the piece. They depend on the
  // number of locks: 2 locks read entry 3.
  const auto prices = player.sheets().find<EquipExpRow>(1);
  const Amount fee = gold(prices->needxlMoneys.nth(locks + 1));
  // Gold and items are paid together. If that fails, the gold alone is checked to choose the
  // outcome.
  if (!pay(player, {fee, item(prices->itemID, prices->xlitemNums.nth(locks + 1))}))
    return player.tell(RerollEquipResult{lacking(*player.account, {fee}) ? LacksGold : Refused});

  // All unlocked attributes are cleared before the first draw, so an old one may be drawn again.
  // An `entryID` of 0 marks a place to fill.
  for (size_t i = 0; i < entries.size(); ++i)
    if (request.lockFlags[i] != 1) entries[i] = {};
  // Each draw sees those before it in the piece, so they differ as long as there are choices left.
  for (EquipEntry& entry : entries)
    if (entry.entryID == 0) entry = drawEntry(player, *piece);
  storePiece(player, request.flag, *piece);
  player.tell(RerollEquipResult{Done, piece});
}

/// The piece keeps its level and its attributes, which grow with the quality, and gains one more.
void onAwaken(Player& player, const AwakenEquip& request) {
  using enum AwakenOutcome;
  const Config& sheets = player.sheets();
  const Piece piece = findPiece(player, request.flag, request.onlyID);
  // A failed lookup passes null down the chain, so the one check of `prices` covers a missing
  // piece, a kind without an awakened form and a tier without prices.
  const auto before = piece ? sheets.find<EquipmentRow>(piece->itemID) : nullptr;
  const auto after = before ? sheets.find<EquipmentRow>(before->hechengID) : nullptr;
  const auto prices = after ? sheets.find<HechengRow>(before->cengji1) : nullptr;
  if (!prices) return player.tell(AwakenEquipResult{Refused});
  const Amount fee = gold(prices->jinbi1);
  if (!pay(player, {fee, item(prices->jxItem.id, prices->jxItem.num)}))
    return player.tell(AwakenEquipResult{lacking(*player.account, {fee}) ? LacksGold : LacksMaterials});

  // The new kind is set before `drawEntry`, which takes its choices from the row of the piece's
  // current kind.
  piece->itemID = after->ID;
  // Only the difference at level 1 is added. If an attribute starts at 20 before and 26 after, one
  // that has grown to 50 becomes 56, so gains from levels and luck are kept.
  for (auto* entries : {&piece->equipBaseEntrys, &piece->equipPinzhiEntrys})
    for (EquipEntry& entry : *entries)
      entry.attriVal += makeEntry(entry.entryID, *after, 1, sheets).attriVal -
                        makeEntry(entry.entryID, *before, 1, sheets).attriVal;
  piece->equipPinzhiEntrys.push_back(drawEntry(player, *piece));
  storePiece(player, request.flag, *piece);
  player.tell(AwakenEquipResult{Done, piece});
}

std::string gainPiece(Player& player, Words& words) {
  const auto row = player.sheets().find<EquipmentRow>(number(words, 0));
  if (!row) return "there is no such equipment; res/configs/equipment_Sheet1.json lists it";
  // The level is held between 1 and the cap of the kind.
  const int level = std::clamp(number(words, 1), 1, int(row->jieceng));
  grant(player, {item(makePiece(*row, level, player.sheets()))});
  return concat(player.account->name, " gains ", std::string(row->name), " at level ", level);
}

std::string stock(Player& player, Words& words) {
  constexpr int kLargest = 2000;
  auto& warehouse = player.account->warehouse;
  warehouse.bagSize = std::clamp(number(words, warehouse.bagSize), 1, kLargest);
  std::vector<int> kinds;
  for (const EquipmentRow& row : player.sheets().rows<EquipmentRow>()) kinds.push_back(row.ID);
  Goods pieces;
  // With 10 places taken of 200, places 11 to 199 are filled and one stays free. If no more than
  // one is free already, nothing is added.
  for (int place = int(warehouse.itemProps.size()) + 1; place < warehouse.bagSize; ++place)
    pieces.push_back(item(kinds[place % kinds.size()]));
  grant(player, pieces);
  // Sent even if no piece was added.
  tellWarehouse(player);
  return concat("the warehouse holds ", warehouse.itemProps.size(), " of ", warehouse.bagSize);
}

const Registration subject({
    .name = "workshop",
    .answers = {answer(onEnhance), answer(onMerge), answer(onReroll), answer(onAwaken)},
    .orders = {{"piece 21142 12", "the player gains a piece of equipment at a level", toPlayer(gainPiece)},
               {"stock 200", "all but one of so many places are taken; a login tells the size",
                toPlayer(stock)}},
});

}  // namespace

}  // namespace practice
