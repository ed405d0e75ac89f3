/*
 * Shows hand-made monsters in the account's own run. The openers describe monsters as MonsterInfo
 * values, and openRoomWith writes them into playerdata before it starts the run. What belongs to a
 * monster's data is therefore set before that call, while passing effects are started afterwards
 * on the team that it returns.
 */
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Data/PlayerData.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

// Fills in what the samples share, level 3 and the state Shown, and gives the monster a single
// skill. So intending(701, 1, 0, 26) is monster 1 on grid 0 with 26 health. Callers change other
// fields on the returned value.
MonsterInfo intending(int skillID, int monsterID, int grid, int hp) {
  return {.gridNO = grid,
          .monsterID = monsterID,
          .monsterLv = 3,
          .curHP = hp,
          .curState = MonsterState::Shown,
          .mSkills = {{skillID}}};
}

/// Opens the account's run on an open floor with these monsters.
AdvMonsterTeam& openRoomWith(const std::vector<MonsterInfo>& monsters) {
  PveMapInfo& run = playerdata.pveMapInfo;
  // Both layers go from each cell, so that no cover or goods lie over the monsters. These writes
  // have to precede openRun.
  for (MapGrid& cell : run.mapGrids) cell.coverLay = cell.goodsLay = 0;
  run.tip.assign(allGrids().begin(), allGrids().end());
  run.monsters.clear();
  // Each monster is copied into a shared object of its own. Later changes to the caller's values
  // no longer reach the run.
  for (const MonsterInfo& monster : monsters) run.monsters.push_back(std::make_shared<MonsterInfo>(monster));
  return *openRun().team;
}

/// Every state and mark that a monster can show.
void openMonsters() {
  // The edits below count places in this list, whereas getMonsterByIndex takes the grid. The two
  // agree up to 9, then part: entry 10 stands on grid 11 and entry 11 on grid 13.
  std::vector<MonsterInfo> monsters{
      intending(701, 1, 0, 26),  intending(704, 2, 1, 8),   intending(699, 3, 2, 18),
      intending(706, 5, 3, 140), intending(717, 12, 4, 20), intending(824, 13, 5, 1268),
      intending(702, 7, 6, 40),  intending(712, 9, 7, 24),  intending(714, 16, 8, 78),
      intending(715, 15, 9, 74), intending(709, 6, 11, 25), intending(710, 8, 13, 30),
  };
  monsters[3].curArmor = 12;
  monsters[5].curArmor = 120;
  monsters[5].mBuffs = {{201, 2, 4}, {402, 2, 50}};
  monsters[6].curState = MonsterState::Chest;
  monsters[7].curState = MonsterState::Ghost;
  monsters[8].eatItemId = 13;
  monsters[10].mBuffs = {{66, 0, 135}, {205, 2, 3}, {255, 2, 12}};
  playerdata.monsterNotes.set(2, 0);

  // From here on the infos are copied, so armour, buffs and states must be complete by now.
  AdvMonsterTeam& team = openRoomWith(monsters);
  team.getMonsterByIndex(8)->head().initTunshiShow();
  team.getMonsterByIndex(13)->head().initBaoXiangShow(true);
  team.getMonsterByIndex(13)->model().addMonterType_effect(Model::kTargetMark);
}

void openBoss() {
  MonsterInfo boss = intending(801, 102, kCentreGrid, 35);
  boss.curArmor = 30;
  boss.mBuffs = {{201, 2, 4}, {402, 2, 50}};
  // The two companions are the same monster, 11, on different grids. The boss is copied into the
  // list with its armour and buffs.
  openRoomWith({boss, intending(701, 11, 5, 14), intending(701, 11, 19, 14)});
}

// Shows one positive and one negative number side by side, on the monsters of grids 11 and 13.
void openArmorNumbers() {
  AdvMonsterTeam& team = openRoomWith({intending(701, 1, 11, 26), intending(701, 2, 13, 8)});
  team.getMonsterByIndex(11)->popups().armorNumShowImg(12);
  team.getMonsterByIndex(13)->popups().armorNumShowImg(-7);
}

const Screens kScreens{
    {.name = "monsters", .open = openMonsters, .account = "yunqi", .scene = SceneKind::Battle},
    {.name = "monsters-boss", .open = openBoss, .account = "yunqi", .scene = SceneKind::Battle},
    {.name = "monsters-armor", .open = openArmorNumbers, .account = "yunqi", .scene = SceneKind::Battle},
};

}  // namespace

}  // namespace look
