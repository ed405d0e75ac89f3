#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

constexpr int kShownCells = 25;  ///< all but the hero's row
/// They would cover their neighbours, and have rooms of their own to be seen in.
constexpr int kBigObjects[] = {408, 504, 764};

/// Opens the account's run in a plain room of bare floor, which `fill` furnishes. The server knows nothing of
/// it.
Screen board(std::string_view name, std::function<void(PveMapInfo&)> fill) {
  const auto open = [fill] {
    passTutorial();
    PveMapInfo& room = playerdata.pveMapInfo;
    room.roomMapInfos = {{.roomOnlyID = room.curRoomID, .roomID = 101}};
    room.curPos = kHeroGrid;
    room.mapGrids.assign(kGridCount, {.gridPic = WallId::FirstStyle});
    room.tip.assign(allGrids().begin(), allGrids().end());
    room.elements = {{1, {.isOpened = 1}}};
    room.monsters.clear();
    room.monsterFlag = {};
    fill(room);
    loadRun();
  };
  return {.name = name,
          .open = open,
          .account = "yunqi",
          .scene = SceneKind::Battle,
          .steps = {"waitfor adventureScreen", "wait 2"}};
}

/// Every kind of wall: in the fog, in sight, over monsters and guarded.
void walls(PveMapInfo& room) {
  constexpr int kWalls[] = {WallId::FirstStyle, WallId::Net, WallId::Bomb, WallId::PoisonOverWall,
                            WallId::Hole};
  for (int grid = 0; grid < 20; ++grid) room.mapGrids[grid].coverLay = kWalls[grid % kRoomWidth];
  room.mapGrids[20].coverLay = WallId::Slab;
  std::erase_if(room.tip, [](int grid) { return grid < 10; });
  for (const MonsterInfo& monster :
       {MonsterInfo{.gridNO = 10, .monsterID = 2, .monsterLv = 1, .curHP = 18},
        {.gridNO = 23, .monsterID = 4, .monsterLv = 1, .curHP = 20, .curState = 1}})
    room.monsters.push_back(std::make_shared<MonsterInfo>(monster));
  room.monsterFlag = {{10, 1}};
}

/// A page of the sheet of objects.
auto objects(int page) {
  return [page](PveMapInfo& room) {
    int place = -page * kShownCells;
    for (const MazeElementRow& row : config.rows<MazeElementRow>()) {
      if (std::ranges::count(kBigObjects, int(row.ID))) continue;
      if (place >= 0 && place < kShownCells) {
        room.mapGrids[place].goodsLay = row.ID;
        if (row.types.nth(1) == MazeElementType::EXIT) room.monsterFlag.set(place, 801 + place % 5);
      }
      ++place;
    }
  };
}

const Screens kScreens{
    board("board-walls", walls),          board("board-objects-1", objects(0)),
    board("board-objects-2", objects(1)), board("board-objects-3", objects(2)),
    board("board-objects-4", objects(3)),
};

}  // namespace

}  // namespace look
