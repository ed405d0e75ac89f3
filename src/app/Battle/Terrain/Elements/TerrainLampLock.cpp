/*
 * Offers a go of the riddle after an accepted tap. The dialog decides what follows: start sends
 * the request with the lock's grid, and leave arms the lock again.
 */
#include "app/Battle/Terrain/Elements/TerrainLampLock.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

constexpr int kPaidGoTextID = 708;

void TerrainLampLock::custom() {
  if (!takeTap()) return;
  TerrainElement::custom();
  removeWarningNow();
  const ElementState* riddle = GetElementsByGridNO(kPuzzleKey);
  if (!riddle) return;

  const Callback start = [this] { client.sendMsg(StartLampRiddle{grid()}); };
  const Callback leave = [this] { rearm(); };
  // Where mistakes release monsters, every go is free.
  if (riddle->nCount == 0 || run_.roomKind() == RoomDetailType::Room_GuardedLamps) {
    curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::Start, roomTextID(), start, leave);
    return;
  }
  // Reached only with nCount other than 0. The price comes from the row's first link id and
  // nCount, and the player's money goes along with it.
  const Cost cost{riddleCost(conf().linkIds.nth(1), riddle->nCount), playerdata.roleInfo.basicInfo.money};
  curDlg_.open<CommandDlg>(Shade::None, CommandDlg::Type::RiddleCost, kPaidGoTextID, start, leave, cost);
}

}  // namespace app
