#pragma once
#include "app/Common/Constants/PickGood.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// What lies on the cells of a room and answers a tap: walls, drops, traps, lamps, wheels.
namespace app {

/// A tap on a cell. Some rooms answer with EncounterResult, WheelAward, OrderedKillProgress, SlabTurned or
/// BoxOpened besides. Answer: DigResult.
struct DigCell {
  static constexpr int id = 1115;
  int gridNO = 0;
};

/// What a tap on a cell met.
struct DigResult {
  static constexpr int id = 1116;
  int result = kAbsent;  ///< 0: done
  int fixGrid = kNoGrid;
  PickGood pickGood{};
};

struct DigDrop {
  static constexpr int id = 1158;
  int toGrid = kNoGrid;
  int elementId = 0;  ///< 0: nothing
};

struct RoomCleared {
  static constexpr int id = 1154;
  int rewardBoxID = 0;  ///< 0: no chest
  int boxGrid = kNoGrid;
};

struct ElementsChanged {
  static constexpr int id = 1168;
  int spellGrid = kNoGrid;
  int skillId = 0;
  std::vector<int> tagGrids;
  int elementId = 0;  ///< 0: the cells are cleared
};

/// What falls where a monster dies or a chest opens.
struct LootDrop {
  static constexpr int id = 1606;
  int dropGrid = 0;  ///< 0: no cell
  int64_t addMoney = 0;
  int64_t skilladdMoney = 0;
  int isPacketFull = 0;
  std::vector<std::shared_ptr<ItemInfo>> items;
};

struct GiveUpDrop {
  static constexpr int id = 1607;
  int gridNO = 0;  ///< 0: the drop has no cell
};

/// Takes a drop once there is room for it.
struct TakeDropAfterClearing {
  static constexpr int id = 1608;
  int gridNO = 0;  ///< 0: the drop has no cell
};

/// Two messages in one: the answer to DismissHallHero reads `result` alone, the items of a tombstone
/// found in a run are the rest.
struct DismissalOrTombstone {
  static constexpr int id = 1228;
  DismissalOutcome result{kAbsent};
  int isHasMubei = 0;  ///< 1: nothing was picked up
  std::vector<std::shared_ptr<ItemInfo>> mubeiItems;
  int dropGrid = 0;
  int packIsFull = 0;
};

/// Answer: TriggerTrapResult.
struct TriggerTrap {
  static constexpr int id = 1234;
  int gridNO = 0;
  int targetGrid = 0;  ///< 0, except for the row of knives
};

struct TriggerTrapResult {
  static constexpr int id = 1235;
  int result = kAbsent;  ///< the element of the trap, no result code
  std::vector<int> spellGrids;
  std::vector<int> dropGrids;
};

/// Answer: StartLampRiddleResult.
struct StartLampRiddle {
  static constexpr int id = 1238;
  int gridNO = 0;
};

/// LampSequence came before.
struct StartLampRiddleResult {
  static constexpr int id = 1239;
  StartLampsOutcome result{kAbsent};
};

struct LampSequence {
  static constexpr int id = 1242;
  std::vector<int> pressGrids;  ///< in the order in which to press them
};

/// Answer: PressLampResult.
struct PressLamp {
  static constexpr int id = 1240;
  int gridNO = 0;  ///< -1: the time is up
};

struct PressLampResult {
  static constexpr int id = 1241;
  PressOutcome result{kAbsent};
  int gridNO = kNoGrid;
};

/// Answer: SpinWheelResult.
struct SpinWheel {
  static constexpr int id = 1243;
  int gridNO = 0;
};

/// `index` and `againIndex` are cells of the ring.
struct SpinWheelResult {
  static constexpr int id = 1244;
  SpinOutcome result{kAbsent};
  int index = 0;
  int again = 0;  ///< extra spins
  int againIndex = 0;
};

struct WheelAward {
  static constexpr int id = 1221;
  WheelAwardOutcome result{kAbsent};
  AwardType jiangliType{};
  std::shared_ptr<ItemInfo> itemInfo;
  int gridNO = kNoGrid;
};

struct OrderedKillProgress {
  static constexpr int id = 1245;
  OrderedKillOutcome result{kAbsent};
  int gridNO = kNoGrid;
  int gridNextNO = kNoGrid;
};

struct CampFinished {
  static constexpr int id = 1247;
};

struct SlabTurned {
  static constexpr int id = 1248;
  SlabOutcome result{kAbsent};
  int firstGrid = kNoGrid;
  int gridNO = kNoGrid;
};

/// Answer: ProbeWallResult.
struct ProbeWall {
  static constexpr int id = 1251;
  int gridNO = 0;  ///< the probed cell
};

struct ProbeWallResult {
  static constexpr int id = 1252;
  int result = kAbsent;  ///< 0: probed
  int gridNO = kNoGrid;
};

struct BoxOpened {
  static constexpr int id = 1253;
  BoxContent result{kAbsent};
  int gridNO = kNoGrid;
  int64_t addBs = 0;  ///< crystals
};

}  // namespace app
