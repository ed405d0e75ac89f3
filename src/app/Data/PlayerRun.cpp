/*
 * Builds the state of the current run out of many server messages. `CurrentMap` and
 * `CurrentRunBars` together restore a run, while `EnterMapReply`, `LayerEntered` and
 * `EnterRoomResult` bring the map, the floor and the room of one that moves on. Smaller pushes
 * then patch the pack, the cards, the monsters and the counters. Rooms are matched by
 * `roomOnlyID`, so the room list of the floor must be there before the current room can be found
 * or marked as explored.
 */
#include "app/Data/PlayerRun.h"

#include <algorithm>
#include <numeric>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/BagData.h"
#include "app/Data/Lists.h"
#include "app/Data/UserDefault.h"
#include "app/Network/messages/Fight.h"
#include "app/ext/Command.h"

namespace app {

namespace {

/// Column `type` of the items that can be used on a run.
constexpr int kUseItemTypes[] = {6, 9, 10, 15, 16, 17, 18, 19};

using SkillBar = OrderedMap<int, std::shared_ptr<SkillCardInfo>>;

/// Each card learns its place in the deck.
void fillSkillBar(SkillBar& bar, const SkillBar& cards) {
  // Places that `cards` does not name keep what they held, so a caller that wants a full
  // replacement clears the bar first. The place is written into the shared card, not into a copy.
  for (const auto& [place, card] : cards) {
    card->curIndex = place;
    bar.set(place, card);
  }
}

/// The room and all that is in it, which two messages bring.
template <class Message>
void enterRoom(PveMapInfo& run, const Message& room) {
  // Works for both messages because they name these members alike. The lists are replaced whole,
  // so pointers into the old room's cells end here.
  run.curRoomID = room.curRoomID;
  run.curRoomTypeID = room.curRoomTypeID;
  run.curPos = room.curPos;
  run.mapGrids = room.mapGrids;
  run.elements = room.elements;
  run.monsters = room.monsters;
  run.tip = room.TipGrids;
  run.monsterFlag = room.monsterTipGrids;
}

int cardsIn(const std::vector<SkillPoolEntry>& pile) {
  // Counts cards, not entries: two entries with `skillNum` 3 and 2 make 5, and an empty pile makes
  // 0.
  return std::accumulate(pile.begin(), pile.end(), 0,
                         [](int sum, const SkillPoolEntry& entry) { return sum + entry.skillNum; });
}

}  // namespace

MapGrid* PveMapInfo::grid(int gridNO) {
  // With 30 cells, 0 to 29 are valid; a negative number such as `kNoGrid` gives null. The pointer
  // leads into `mapGrids` and must not be kept beyond the room.
  return gridNO >= 0 && size_t(gridNO) < mapGrids.size() ? &mapGrids[size_t(gridNO)] : nullptr;
}

void PlayerRun::setCountInfo(const tagAdventrueCountInfo& count, std::shared_ptr<HeroData> hero,
                             int isNormalBack, int leixing) {
  countInfo = count;
  // Shares ownership, so the hero stays alive for the settlement even if others let go of him.
  curHero = std::move(hero);
  isNormalBackCity = isNormalBack;
  mapLeixing = leixing;
  command.noteChange();
}

std::optional<int> PlayerRun::getCurRoomID() const {
  // `curRoomID` names one room of the floor, whereas the `roomID` returned is its template.
  // Nothing comes back if the list does not hold the current room.
  for (const RoomMapInfo& room : pveMapInfo.roomMapInfos)
    if (room.roomOnlyID == pveMapInfo.curRoomID) return room.roomID;
  return {};
}

std::vector<ItemCount> PlayerRun::getAllUseItems() const {
  std::vector<ItemCount> counts;
  for (const auto& [place, item] : pveMapInfo.bag) {
    if (!isUseItem(item->itemID)) continue;
    // Two stacks of 3 and 2 of the same item become one entry of 5. The pointer is used at once,
    // since a later `push_back` may move the entries.
    if (ItemCount* known = findBy(counts, &ItemCount::itemID, item->itemID)) {
      known->num += item->itemNum;
    } else {
      counts.push_back({item->itemID, item->itemNum});
    }
  }
  return counts;
}

bool PlayerRun::isUseItem(int itemID) {
  const auto row = config.find<ItemRow>(itemID);
  // An item without a row counts as not usable.
  return row && std::ranges::find(kUseItemTypes, int(row->type)) != std::end(kUseItemTypes);
}

std::optional<int> PlayerRun::getGridByItemID(int itemID) const {
  for (const auto& [place, item] : pveMapInfo.bag)
    if (item->itemID == itemID) return place;
  return {};
}

bool PlayerRun::ifHasMongsterFlag(int mark) const {
  return std::ranges::any_of(pveMapInfo.monsterFlag,
                             [mark](const auto& cell) { return cell.second == mark; });
}

bool PlayerRun::isHasEquip() const {
  return std::ranges::any_of(pveMapInfo.bag,
                             [](const auto& place) { return kindOf(*place.second) == ItemKind::Equipment; });
}

void PlayerRun::apply(const CurrentMap& reply) {
  PveMapInfo& run = pveMapInfo;
  enterRoom(run, reply);
  run.mapID = reply.mapID;
  run.toMapID = reply.toMapID;
  run.width = reply.width;
  run.height = reply.height;
  run.capterRewards = reply.capterRewards;
  countInfo = reply.CountInfo;
}

void PlayerRun::apply(const CurrentRunBars& reply) {
  PveMapInfo& run = pveMapInfo;
  fillSkillBar(run.skillBar, reply.skillShortcutBars);
  for (const auto& [place, item] : reply.itemShortBars) run.itemShortBars.set(place, item);
  run.roomMapInfos = reply.roomMapInfos;
  // The server counts floors from 0, the client from 1: index 0 is stored as layer 1.
  run.curLayer = reply.curLayerIndex + 1;
  run.skillIds = reply.skillIds;
  run.skillIdsPoll = reply.skillIdsPoll;
  run.skillIdsLastPoll = reply.skillIdsLastPoll;
  run.skillResult = 0;
  // Both counts are worked out from the piles at this point alone; `CardOffers` replaces the piles
  // later but leaves the counts to the card screens.
  run.skillPoolCount = cardsIn(reply.skillIdsPoll);
  run.skillLastPoolCount = cardsIn(reply.skillIdsLastPoll);
}

void PlayerRun::apply(const EnterMapReply& reply) {
  if (reply.result != EnterNewMapResult::Success) return;
  selMapId = reply.mapID;
  // Without a row the former mode stays.
  if (const auto map = config.find<MapRow>(reply.mapID)) mapMode = map->leixing;
  PveMapInfo& run = pveMapInfo;
  run.mapID = reply.mapID;
  run.curRoomID = reply.curRoomID;
  run.curLayer = reply.curLayerIndex + 1;
  run.curPos = reply.curPos;
  run.width = reply.width;
  run.height = reply.height;
  // Cards of the last run would otherwise stay at places that the new bar leaves empty.
  run.skillBar.clear();
  fillSkillBar(run.skillBar, reply.skillShortcutBars);
  run.itemShortBars = reply.itemShortBars;
  run.roomTypePoints = reply.roomTypePoints;
  run.finishedRoomTypes = reply.finishedRoomTypes;
  countInfo = reply.CountInfo;
}

void PlayerRun::apply(const LayerEntered& push) {
  PveMapInfo& run = pveMapInfo;
  run.curRoomID = push.curRoomID;
  run.curLayer = push.curLayerIndex + 1;
  run.curPos = push.curPos;
  run.finishedRoomTypes = push.finishedRoomTypes;
  run.roomTypePoints = push.roomTypePoints;
  run.roomMapInfos = push.roomMapInfos;
}

void PlayerRun::apply(const EnterRoomResult& reply) {
  if (reply.result != EnterRoomOutcome::Entered) return;
  PveMapInfo& run = pveMapInfo;
  enterRoom(run, reply);
  run.finishedRoomTypes = reply.finishedRoomTypes;
  run.roomTypePoints = reply.roomTypePoints;
  // Must follow `enterRoom`, which sets `curRoomID`; before it, the room just left would be
  // marked.
  if (auto* room = findBy(run.roomMapInfos, &RoomMapInfo::roomOnlyID, run.curRoomID)) room->isExplore = 1;
}

void PlayerRun::apply(const SkillBarChanged& push) {
  pveMapInfo.skillBar.clear();
  fillSkillBar(pveMapInfo.skillBar, push.skillCDs);
}

void PlayerRun::apply(const CardOffers& push) {
  pveMapInfo.skillResult = push.result;
  pveMapInfo.skillIds = push.skillIds;
  pveMapInfo.skillIdsPoll = push.skillIdsPoll;
  pveMapInfo.skillIdsLastPoll = push.skillIdsLastPoll;
}

void PlayerRun::apply(const RunPackRecord& push) {
  pveMapInfo.bag = push.props;
}

void PlayerRun::apply(const RunPackGridsChanged& push) {
  // Deletes come first, so a place named in both lists ends up with its new item.
  for (const int place : push.deleteGrids) pveMapInfo.bag.erase(place);
  for (const auto& [place, item] : push.updateGridInfos) pveMapInfo.bag.set(place, item);
}

void PlayerRun::apply(const BlackMarketList& push) {
  pveMapInfo.heiShopItems = push.itemLists;
}

void PlayerRun::apply(const MazeProgress& push) {
  // The chapter map opens at the new gate's first floor.
  if (push.mazeRecode > pveMapInfo.toMapID) userdefault.saveCurLayer(0);
  // Assigned only after the comparison, which needs the old gate. Going from 5 to 6 resets the
  // saved floor; a second push with 6 does not.
  pveMapInfo.toMapID = push.mazeRecode;
  pveMapInfo.capterRewards = push.capterRewards;
}

void PlayerRun::apply(const RunStatistics& push) {
  countInfo = push.CountInfo;
}

void PlayerRun::apply(const EnergyChanged& push) {
  countInfo.roomCountInfo.energyNum = push.allNum;
}

void PlayerRun::apply(const RoomCounters& push) {
  // Copied field by field because the struct also holds `energyNum`, which `EnergyChanged` sets
  // and this message must not touch.
  tagAdvRoom& counters = countInfo.roomCountInfo;
  counters.critNum = push.critNum;
  counters.yazhiNum = push.yazhiNum;
  counters.lianjiNum = push.lianjiNum;
  counters.dodgeNum = push.dodgeNum;
  counters.attackNum = push.attackNum;
  command.noteChange();
}

void PlayerRun::apply(const RunCounter& push) {
  // The count is the new total and replaces the old one; it is not added to it.
  countInfo.advCountInfo[push.type] = push.count;
}

void PlayerRun::apply(const MonsterStateSet& push) {
  // The monster is found by its cell; if none stands there, nothing changes.
  if (const auto monster = findBy(pveMapInfo.monsters, &MonsterInfo::gridNO, push.mGrid))
    monster->curState = push.curState;
}

void PlayerRun::apply(const MonstersAdded& push) {
  if (push.result != 0) return;
  auto& monsters = pveMapInfo.monsters;
  // Adds to the monsters already in the room. The vector may move its storage, so iterators into
  // it do not survive this.
  monsters.insert(monsters.end(), push.addMonsters.begin(), push.addMonsters.end());
}

void PlayerRun::apply(const MonsterMarks& push) {
  pveMapInfo.monsterFlag = push.MonsterGrids;
}

void PlayerRun::apply(const TombstonePlace& push) {
  deadedMapID = push.mapID;
  deadedMapLayer = push.maplayer;
}

}  // namespace app
