/*
 * Shows the rules on each entry, and takes the altar away as soon as digging uncovers a cell where
 * a monster stands.
 */
#include "app/Battle/map/Rooms/Minesweeper.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/map/WallProbes.h"
#include "app/Dlgs/CommonDlg.h"

namespace app {

constexpr int kRulesText = 753;

void Minesweeper::enter() {
  openDlg<CommonDlg>(Shade::None, kRulesText, Callback{}, Callback{}, Buttons::Minesweeper);
}

void Minesweeper::dug(int grid) {
  if (run_.team->getMonsterByIndex(grid)) run_.probes->dismissAltar();
}

}  // namespace app
