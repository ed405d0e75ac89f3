/*
 * Opens the dialogs that frame a run, namely room cards, revival and settlement, over a battle
 * scene. Their content comes from playerdata or from a result passed in, so the openers prepare it
 * first.
 */
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunFrame/GuangGaoDlg.h"
#include "app/Dlgs/RunFrame/JieSuanDeadedDlg.h"
#include "app/Dlgs/RunFrame/JieSuanDlg.h"
#include "app/Dlgs/RunFrame/RoomJieshao.h"
#include "app/Dlgs/RunFrame/fuhuoDlg.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

/// A run that has won all that lies in the warehouse.
tagAdventrueCountInfo richRun() {
  tagAdventrueCountInfo won{.getMoneyNum = 12345, .getRoleExpNum = 900};
  // Takes the whole stack of each item, by its onlyID. An empty warehouse leaves a result with
  // money and experience only.
  for (const auto& [place, item] : bagdata.items) won.getItemInfo.push_back({item->onlyID, item->itemNum});
  return won;
}

void openRoomCard(int room, int rewardElement) {
  playerdata.pveMapInfo.mapID = 4;
  playerdata.pveMapInfo.curLayer = 2;
  // Replaces the run's rooms with this single one. The card takes no room as an argument, so these
  // writes must come before it opens.
  playerdata.pveMapInfo.roomMapInfos = {{.roomID = room}};
  playerdata.countInfo.advCountInfo[RunCounterId::ComingReward] = rewardElement;
  openDlg<RoomJieshao>(Shade::None, [] {});
}

// Sets the battle scene that the entries have in common.
Screen overRun(std::string_view name, std::function<void()> open) {
  return {.name = name, .open = std::move(open), .scene = SceneKind::Battle};
}

// The results are made inside the lambdas, when a screen opens. Made along with the table, richRun
// would read the warehouse too early.
const Screens kScreens{
    overRun("room-card", [] { openRoomCard(32, 803); }),
    overRun("room-card-boss", [] { openRoomCard(301, 815); }),
    overRun("room-card-event", [] { openRoomCard(106, 0); }),
    overRun("revive", [] { openDlg<fuhuoDlg>(Shade::Dark); }),
    overRun("revive-advert", [] { openDlg<GuangGaoDlg>(Shade::None); }),
    overRun("settlement", [] { openDlg<JieSuanDlg>(Shade::Dark, richRun(), Callback{}); }),
    overRun("settlement-death",
            [] { openDlg<JieSuanDeadedDlg>(Shade::Dark, tagAdventrueCountInfo{}, Callback{}); }),
};

}  // namespace

}  // namespace look
