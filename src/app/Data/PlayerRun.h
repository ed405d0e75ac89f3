#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "app/Common/Constants/Battle.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

class HeroData;
struct EnergyChanged;
struct RoomCounters;

/// The run as the server last sent it. The board is built from it and changes it in place.
struct PveMapInfo {
  int mapID = 0;  ///< 0 or below: no run
  uint32_t curRoomID = 0;
  int curRoomTypeID = 0;
  int curLayer = 0;      ///< from 1; 0 in the training camp
  int curPos = kNoGrid;  ///< the hero's cell, below 0: none
  int width = 0;
  int height = 0;
  std::vector<MapGrid> mapGrids;           ///< by cell
  OrderedMap<int, ElementState> elements;  ///< by cell
  std::vector<std::shared_ptr<MonsterInfo>> monsters;
  std::vector<int> tip;              ///< cells without fog
  OrderedMap<int, int> monsterFlag;  ///< by cell: 1 a monster, above 800 the reward behind a door

  std::vector<RoomMapInfo> roomMapInfos;  ///< the rooms of the layer
  std::vector<int> roomTypePoints;
  std::vector<int> finishedRoomTypes;

  OrderedMap<int, std::shared_ptr<SkillCardInfo>> skillBar;  ///< by place, 1 to 9
  OrderedMap<int, ItemShortBar> itemShortBars;               ///< by place, from 1
  std::vector<int> skillIds;                                 ///< the cards on offer by place, 0: none
  std::vector<SkillPoolEntry> skillIdsPoll;                  ///< draw pile
  std::vector<SkillPoolEntry> skillIdsLastPoll;              ///< discard pile
  int skillResult = 0;         ///< 1: the next deal starts with the discard pile
  int skillPoolCount = 0;      ///< cards left in the piles; the card screens
  int skillLastPoolCount = 0;  ///< keep these two once a run is loaded

  OrderedMap<int, std::shared_ptr<ItemInfo>> bag;  ///< the run pack by place
  std::vector<HeiShopItem> heiShopItems;

  int passedFloor = 0;  ///< the tower's layer behind the last door, if it was a new record; else 0

  int toMapID = 0;                     ///< the furthest gate ever reached; features open with it
  OrderedMap<int, int> capterRewards;  ///< by map of the gate; 0: the chest is still there
  uint32_t mubeiRoomID = 0;            ///< the room of the tombstone

  /// Nothing outside the room.
  MapGrid* grid(int gridNO);
};

/// An amount of one item.
struct ItemCount {
  int itemID = 0;
  int num = 0;
};

/// The current run and what is left of the last one. A part of `playerdata`.
class PlayerRun {
 public:
  PveMapInfo pveMapInfo;
  tagAdventrueCountInfo countInfo;  ///< statistics of the run
  int selMapId = -1;
  int mapMode = int(AdventureMode::NONE);  ///< `leixing` of the selected map's row

  int deadedMapID = 0;  ///< where the family's last tombstone stands
  int deadedMapLayer = 0;

  // How the last run ended, for the settlement.
  std::shared_ptr<HeroData> curHero;
  int isNormalBackCity = 0;  ///< 1: the hero died
  int mapLeixing = 0;

  std::optional<EndlessMode> endLessModeInfo;  ///< none before the first replies

  void setCountInfo(const tagAdventrueCountInfo& count, std::shared_ptr<HeroData> hero, int isNormalBack,
                    int leixing);
  int getCountInfo(int type) const { return countInfo.advCountInfo.get(type); }
  /// The template of the current room.
  std::optional<int> getCurRoomID() const;

  /// What can be used on a run, summed by item.
  std::vector<ItemCount> getAllUseItems() const;
  /// Whether the item is of a type that can be used, not whether it is in use.
  static bool isUseItem(int itemID);
  /// The first place of the pack that holds the item.
  std::optional<int> getGridByItemID(int itemID) const;

  // No screen asks these.
  /// Whether any cell carries this mark of `monsterFlag`.
  bool ifHasMongsterFlag(int mark) const;
  bool isHasTheItem(int itemID) const { return getGridByItemID(itemID).has_value(); }
  bool isHasEquip() const;  ///< in the pack
  std::optional<EndlessMode> getEndLessModeInfo() const { return endLessModeInfo; }

  void updateEndLessModeInfo(const EndlessMode& info) { endLessModeInfo = info; }
  void apply(const CurrentMap& reply);
  void apply(const CurrentRunBars& reply);
  void apply(const EnterMapReply& reply);
  void apply(const LayerEntered& push);
  void apply(const EnterRoomResult& reply);
  void apply(const SkillBarChanged& push);
  void apply(const CardOffers& push);
  void apply(const RunPackRecord& push);
  void apply(const RunPackGridsChanged& push);
  void apply(const BlackMarketList& push);
  void apply(const MazeProgress& push);
  void apply(const RunStatistics& push);
  void apply(const EnergyChanged& push);
  void apply(const RoomCounters& push);  ///< the run calls it, some pushes at a later moment
  void apply(const RunCounter& push);
  void apply(const MonsterStateSet& push);
  void apply(const MonstersAdded& push);
  void apply(const MonsterMarks& push);
  void apply(const TombstonePlace& push);
};

}  // namespace app
