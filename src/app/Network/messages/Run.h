#pragma once
#include "app/Common/Constants/Moments.h"
#include "app/Common/Constants/RequestKinds.h"
#include "app/Common/Constants/Results.h"
#include "app/Common/Constants/RunCounterIds.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/SideModes.h"

// A run through the maze: its map, rooms, pack and counters.
namespace app {

/// One monster killed in the run.
struct tagKilledMonsterInfo {
  uint16_t monsterID = 0;
  uint16_t monsterLev = 0;
};

/// One item gained in the run.
struct tagMazeeGetItemInfo {
  uint32_t itemOnlyID = 0;
  int itemNum = 0;
};

// The gauges of a run are full at these: critical hit and dodge count points, combo and suppression times.
inline constexpr int kFullGauge = 100;
inline constexpr int kFullCount = 3;

/// Counters of the current room.
struct tagAdvRoom {
  int flushSkLock = 0;  ///< the card offers are locked
  int flushSkNum = 0;   ///< card refreshes
  int critNum = 0;
  int yazhiNum = 0;   ///< suppressions
  int lianjiNum = 0;  ///< combo hits
  int dodgeNum = 0;
  int energyNum = 0;
  int attackNum = 0;
  int openBaoXiang = 0;  ///< not used
  int openKingBox = 0;   ///< not used
};

/// Statistics of the run.
struct tagAdventrueCountInfo {
  int openGridNum = 0;  ///< slabs opened
  int totalGrade = 0;   ///< monsters killed
  int beginLayer = 0;
  int getMoneyNum = 0;
  int getRoleExpNum = 0;
  tagAdvRoom roomCountInfo;
  OrderedMap<int, int> advCountInfo;  ///< by `RunCounterId`
  std::vector<tagKilledMonsterInfo> killMonsterInfos;
  std::vector<tagMazeeGetItemInfo> getItemInfo;
};

/// One cell of a room.
struct MapGrid {
  int gridPic = 0;   ///< style of the floor
  int coverLay = 0;  ///< kind of wall, 0: none
  int goodsLay = 0;  ///< object, 0: none
};

/// How far the puzzle of a room has got. It is kept under `kPuzzleKey`, or `kOrderedKillChestGrid`.
struct ElementState {
  int nCount = 0;
  int isOpened = 0;
  std::vector<int> elemParams;
  int gridNO = kNoGrid;  ///< card game only: the card that lies open
};

/// One room of the layer.
struct RoomMapInfo {
  uint32_t roomOnlyID = 0;
  int roomID = 0;  ///< the template
  int isExplore = 0;
  OrderedMap<int, uint32_t> passToRoomID;  ///< by direction 1, -1, 2, -2
};

/// One place of the item shortcuts.
struct ItemShortBar {
  int itemID = 0;
  int num = 0;
};

/// Where the role stands, in a run and besides. One of the first replies.
struct CurrentMap {
  static constexpr int id = 973;
  int mapID = 0;
  uint32_t curRoomID = 0;
  int curRoomTypeID = 0;
  int curPos = kNoGrid;  ///< below 0: in no room yet
  int toMapID = 0;
  int width = 0;
  int height = 0;
  std::vector<MapGrid> mapGrids;  ///< by cell
  OrderedMap<int, ElementState> elements;
  std::vector<std::shared_ptr<MonsterInfo>> monsters;
  std::vector<int> TipGrids;             ///< cells without fog
  OrderedMap<int, int> monsterTipGrids;  ///< by cell, as in MonsterMarks
  OrderedMap<int, int> capterRewards;    ///< by map of the gate; 0: the chest is still there
  tagAdventrueCountInfo CountInfo;
  TiaozhanGateInfo tiaozhanGateInfo;
  ShendianGateInfo shendianGateInfo;
  PataGateInfo pataGateInfo;
  VahallaGateInfo vahallaGateInfo;
};

/// The deck and what belongs to it. One of the first replies.
struct CurrentRunBars {
  static constexpr int id = 974;
  OrderedMap<int, std::shared_ptr<SkillCardInfo>> skillShortcutBars;  ///< by place, 1 to 9
  OrderedMap<int, ItemShortBar> itemShortBars;                        ///< by place, from 1
  std::vector<RoomMapInfo> roomMapInfos;
  int curLayerIndex = 0;                         ///< from 0
  std::vector<int> skillIds;                     ///< by place of the offer, 0: none
  std::vector<SkillPoolEntry> skillIdsPoll;      ///< draw pile
  std::vector<SkillPoolEntry> skillIdsLastPoll;  ///< discard pile
};

/// One of the first replies. Only its arrival counts.
struct EndlessMode {
  static constexpr int id = 975;
};

struct LayerEntered {
  static constexpr int id = 978;
  uint32_t curRoomID = 0;
  int curLayerIndex = 0;  ///< from 0
  int curPos = kNoGrid;
  std::vector<int> finishedRoomTypes;
  std::vector<int> roomTypePoints;
  std::vector<RoomMapInfo> roomMapInfos;
};

/// Starts a run.
struct EnterMap {
  static constexpr int id = 1111;
  using Reply = struct EnterMapReply;
  int mapID = 0;
  RunMode mode{};
};

struct EnterMapReply {
  static constexpr int id = 1112;
  EnterNewMapResult result{kAbsent};
  int mapID = 0;
  uint32_t curRoomID = 0;
  int curLayerIndex = 0;  ///< from 0; -1 in the training camp
  int curPos = kNoGrid;
  int width = 0;
  int height = 0;
  OrderedMap<int, std::shared_ptr<SkillCardInfo>> skillShortcutBars;  ///< by place, 1 to 9
  OrderedMap<int, ItemShortBar> itemShortBars;                        ///< by place, from 1
  std::vector<int> roomTypePoints;
  std::vector<int> finishedRoomTypes;
  tagAdventrueCountInfo CountInfo;
};

/// Answer: LeaveMazeResult.
struct LeaveMaze {
  static constexpr int id = 1117;
  /// 0: leave, give up or training won, 1: training lost or a stop at a checkpoint of the tower.
  int kind = 0;
};

struct LeaveMazeResult {
  static constexpr int id = 1118;
  LeaveMazeOutcome result{kAbsent};
  tagAdventrueCountInfo CountInfo;
  int isNormalBack = 0;  ///< 1: the hero died
};

/// Answer: EnterRoomResult.
struct EnterRoom {
  static constexpr int id = 1156;
  int kind = 0;  ///< 1: by the room card or an exit, 2: by the exit that a tap met
};

struct EnterRoomResult {
  static constexpr int id = 1157;
  EnterRoomOutcome result{kAbsent};
  uint32_t curRoomID = 0;
  int curRoomTypeID = 0;
  int curPos = kNoGrid;
  std::vector<MapGrid> mapGrids;  ///< by cell
  OrderedMap<int, ElementState> elements;
  std::vector<std::shared_ptr<MonsterInfo>> monsters;
  std::vector<int> TipGrids;             ///< cells without fog
  OrderedMap<int, int> monsterTipGrids;  ///< by cell, as in MonsterMarks
  std::vector<int> finishedRoomTypes;
  std::vector<int> roomTypePoints;
};

/// Answer: LeaveRoomResult.
struct LeaveRoom {
  static constexpr int id = 1175;
  int gridNO = 0;  ///< the exit; 0 when a dialog leaves
};

struct LeaveRoomResult {
  static constexpr int id = 1176;
  int curPos = kNoGrid;
  int curLayerIndex = 0;  ///< from 0
};

/// Replaces the run pack.
struct RunPackRecord {
  static constexpr int id = 1128;
  OrderedMap<int, std::shared_ptr<ItemInfo>> props;  ///< by place in the pack
};

/// Takes away first, then sets.
struct RunPackGridsChanged {
  static constexpr int id = 1137;
  std::vector<int> deleteGrids;
  OrderedMap<int, std::shared_ptr<ItemInfo>> updateGridInfos;  ///< by place in the pack
};

/// Answer: UseRunItemResult.
struct UseRunItem {
  static constexpr int id = 1134;
  int gridNO = 0;  ///< place in the pack
  int num = 1;
  int target = 0;  ///< cell, or place of the shortcut when used on the hero
};

struct UseRunItemResult {
  static constexpr int id = 1135;
  UseItemOutcome result{kAbsent};
  int itemID = 0;
};

struct SetItemShortcut {
  static constexpr int id = 1153;
  int slot = 0;
  int itemID = 0;
};

struct ItemShortcutsChanged {
  static constexpr int id = 1155;
  OrderedMap<int, ItemShortBar> itemShortBars;  ///< by place, from 1
};

struct MazeProgress {
  static constexpr int id = 1138;
  int mazeRecode = 0;                  ///< furthest gate
  OrderedMap<int, int> capterRewards;  ///< as in CurrentMap
};

struct RunStatistics {
  static constexpr int id = 1139;
  tagAdventrueCountInfo CountInfo;
};

struct RunCounter {
  static constexpr int id = 1256;
  int type = 0;  ///< see `RunCounterId`
  int count = 0;
};

struct RoomCounters {
  static constexpr int id = 1249;
  eHP_When_Update whenUpdate{};
  int toGrid = kNoGrid;
  int critNum = 0;
  int yazhiNum = 0;
  int lianjiNum = 0;
  int dodgeNum = 0;
  int attackNum = 0;
};

/// Kept, used by no screen.
struct RoomStatisticsKept {
  static constexpr int id = 1250;
};

struct SingleValueChanged {
  static constexpr int id = 1169;
  ValueKind valType{};
  int pram = 0;  ///< the cell
  int val = 0;
};

/// Where the family's last tombstone stands.
struct TombstonePlace {
  static constexpr int id = 1229;
  int mapID = 0;
  int maplayer = 0;  ///< from 0
};

}  // namespace app
