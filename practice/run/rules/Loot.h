#pragma once
#include "practice/Goods.h"
#include "practice/run/Play.h"

// What the hero finds. It goes to the warehouse at once, and the settlement lists it.
namespace practice::run {

/// `grant`, counted for the settlement.
Items earn(Play& play, const Goods& goods);
/// A piece of equipment that suits the layer and the hero; `luck` from 0 to 2 raises its quality.
std::shared_ptr<ItemInfo> findEquipment(Play& play, int luck = 0);
std::vector<std::shared_ptr<ItemInfo>> findDifferentEquipment(Play& play, int count, int luck);
std::shared_ptr<ItemInfo> findSupplies(Play& play);
std::vector<std::shared_ptr<ItemInfo>> findDifferentSupplies(Play& play, int count);

/// Gold and items fall on a cell. Items without room in the warehouse wait there.
void dropLoot(Play& play, int grid, int gold, const Items& items);
void dropMonsterLoot(Play& play, const Monster& monster);
/// `grade` from 1 to 3.
void openChest(Play& play, int grid, int grade);
/// A login has closed the question about what found no room. It all lies at the hero's feet now, since
/// something else may lie on the old cells.
void dropWaitingLoot(Play& play);
/// The player has made room for the items that wait on a cell, or gives them up.
void settleWaitingLoot(Play& play, int grid, bool take);

}  // namespace practice::run
