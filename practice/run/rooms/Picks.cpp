/*
 * Fills a room with offers and hands out the one picked, or runs a game of pairs. The builders
 * here put items and shards in room.goods and bloodline IDs in the puzzle's elemParams; offersOf
 * joins them into one list that pickOffer indexes from 1. Setting isOpened to 1 closes the offers.
 * The pairs game uses the same puzzle differently: elemParams holds the cards, nCount the flips
 * left, and gridNO the place of a first card that waits for its partner.
 */
#include <numeric>

#include "app/Common/Config/SkillTables.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Loot.h"

// Rooms that give one of several things away, after a shuffle or by free choice, and the game of card pairs.
namespace practice::run {

namespace {

using enum RoomDetailType;

constexpr int kNoticeBoard = 748;
constexpr int kNoticeGrid = 22;
constexpr int kPairs = 4;
constexpr int kFlips = 4;
constexpr int kPieces = 3;  ///< of a profession or a bloodline

// Relies on the order of the enum: a kind from Room_ChooseItem on gets three offers and the check
// for space in pickOffer, an earlier one four offers and no check.
bool isFreeChoice(const Room& room) {
  return room.kind() >= Room_ChooseItem;
}

/// Returns how many offers the room has.
int furnish(Play& play) {
  layOpenFloor(play);
  play.room().puzzle.emplace();
  play.room().at(kNoticeGrid).element = kNoticeBoard;
  return isFreeChoice(play.room()) ? 3 : 4;
}

void offerCards(Play& play) {
  offerReward(play, furnish(play));
  play.room().offersCards = true;
}

void offerEquipment(Play& play) {
  for (const auto& found : findDifferentEquipment(play, furnish(play), 1))
    play.room().goods.push_back({found});
}

void offerSupplies(Play& play) {
  for (const auto& found : findDifferentSupplies(play, furnish(play))) play.room().goods.push_back({found});
}

void offerShards(Play& play) {
  std::vector<int> raisable(kLastRaisableProfession);
  std::iota(raisable.begin(), raisable.end(), 1);
  // itemID carries the profession's number here, from 1 to kLastRaisableProfession, together with
  // kShardsLevel in equipLevel.
  for (const int arm : play.dice.some(raisable, furnish(play)))
    play.room().goods.push_back({std::make_shared<ItemInfo>(
        ItemInfo{.itemID = arm, .itemNum = kPieces, .equipLevel = kShardsLevel})});
}

void offerBloodlines(Play& play) {
  // Must come before elemParams is filled, because furnish makes the puzzle anew.
  const int count = furnish(play);
  std::vector<int> ids;
  for (const XueMaiCTRow& row : play.sheets.rows<XueMaiCTRow>()) ids.push_back(row.ID);
  play.room().puzzle->elemParams = play.dice.some(ids, count);
}

void layPairs(Play& play) {
  furnish(play);
  std::vector<int> cards;
  for (const int skill : drawSkills(play, kPairs)) cards.insert(cards.end(), 2, skill);
  // Replaces the puzzle that furnish made. Four skills, twice over, make eight cards, and four
  // flips allow two pairs at most.
  play.room().puzzle = {.nCount = kFlips, .elemParams = play.dice.shuffled(cards)};
}

const RoomRegistration cards({.kinds = {Room_SkillCard, Room_ChooseCard}, .build = offerCards});
const RoomRegistration equipment({.kinds = {Room_Equip, Room_ChooseEquip}, .build = offerEquipment});
const RoomRegistration supplies({.kinds = {Room_DrawItem, Room_ChooseItem}, .build = offerSupplies});
const RoomRegistration bloodlines({.kinds = {Room_DrawBloodline, Room_ChooseBloodline},
                                   .build = offerBloodlines});
const RoomRegistration professions({.kinds = {Room_DrawShard, Room_ChooseShard}, .build = offerShards});
const RoomRegistration pairs({.kinds = {Room_CardPairs}, .build = layPairs});

Goods offersOf(const Room& room) {
  Goods offers;
  for (const HeiShopItem& good : room.goods) offers.push_back(item(good.equipInfo));
  // elemParams has another meaning in the pairs game, where it holds skills, so it is read as
  // bloodlines only for rooms of this builder.
  if (kindOf(room).build == offerBloodlines)
    for (const int id : room.puzzle->elemParams) offers.push_back(bloodlinePieces(id, kPieces));
  return offers;
}

}  // namespace

PickOutcome pickOffer(Play& play, int place) {
  Room& room = play.room();
  if (!room.puzzle || room.puzzle->isOpened == 1) return PickOutcome::Refused;
  const Goods offers = offersOf(room);
  if (place < 1 || place > int(offers.size())) return PickOutcome::Refused;
  const Goods picked{offers[place - 1]};
  // After a shuffle the player cannot pick again, so the warehouse has to take it.
  if (isFreeChoice(room) && !fits(play.player, picked)) return PickOutcome::NoRoom;
  room.puzzle->isOpened = 1;
  earn(play, picked);
  if (picked.front().kind == Amount::BloodlinePieces) completeBloodline(play, picked.front().id);
  return PickOutcome::Taken;
}

Turned turnPairCard(Play& play, int place) {
  if (play.room().kind() != Room_CardPairs) return {PairOutcome::Refused};
  ElementState& game = *play.room().puzzle;
  std::vector<int>& lying = game.elemParams;
  // A zero is a card already won, and gridNO is the one turned up, which cannot be its own
  // partner.
  if (game.nCount <= 0 || place < 1 || place > int(lying.size()) || place == game.gridNO ||
      lying[place - 1] == 0)
    return {PairOutcome::Refused};
  game.isOpened = --game.nCount == 0;
  if (game.gridNO == kNoGrid) {
    game.gridNO = place;
    return {PairOutcome::FirstCard};
  }
  // Cleared before the comparison, so the next flip starts afresh whether or not this one matches.
  const int first = std::exchange(game.gridNO, kNoGrid);
  const int skill = lying[place - 1];
  if (lying[first - 1] != skill) return {PairOutcome::NoPair};
  // With cards 7, 9, 7, turning places 1 and 3 makes first 1, matches 7 with 7, zeroes both and
  // gains skill 7.
  lying[first - 1] = lying[place - 1] = 0;
  return {PairOutcome::Pair, skill, gainCard(play, skill)};
}

}  // namespace practice::run
