/*
 * Turns changes on a room's cells into messages for the player. They go out at once, except that
 * loot can be held back: after deferLoot each drop is collected, and sendDeferredLoot sends the
 * collection in its original order.
 */
#include "practice/run/wire/BoardReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void BoardReport::wallsLaid(int caster, int skill, const Grids& grids, int wall) {
  player_.tell(PoisonWallsLaid{caster, skill, grids, wall});
}

// Shares its message with wallsLaid, but the monster's cell stands for the caster and its hit
// points for the wall. They must therefore be up to date before the call.
void BoardReport::wallsDevoured(const Monster& monster, int skill, const Grids& grids) {
  player_.tell(PoisonWallsLaid{monster.grid, skill, grids, monster.hp});
}

void BoardReport::elementsLaid(int caster, int skill, const Grids& grids, int element) {
  player_.tell(ElementsChanged{caster, skill, grids, element});
}

void BoardReport::marks() {
  player_.tell(MonsterMarks{run_.room->marks});
}

void BoardReport::digDrop(int grid) {
  player_.tell(DigDrop{grid, run_.room->at(grid).element});
}

void BoardReport::roomCleared(int reward, int grid) {
  player_.tell(RoomCleared{reward, grid});
}

void BoardReport::loot(int grid, int gold, const Items& items, bool warehouseFull) {
  const LootDrop drop{.dropGrid = grid, .addMoney = gold, .isPacketFull = warehouseFull, .items = items};
  // The optional is the switch: an empty list means that loot waits, no list that it goes out
  // directly.
  if (deferredLoot_) return deferredLoot_->push_back(drop);
  player_.tell(drop);
}

void BoardReport::goldFound(int grid, int amount) {
  player_.tell(SingleValueChanged{ValueKind::TakenGold, grid, amount});
}

void BoardReport::tombstoneItems(int grid, const Items& items, bool warehouseFull) {
  player_.tell(DismissalOrTombstone{
      .result = DismissalOutcome::Done, .mubeiItems = items, .dropGrid = grid, .packIsFull = warehouseFull});
}

void BoardReport::sendDeferredLoot() {
  // Takes the list out first, which also ends the deferral. Without a deferral there is nothing to
  // send.
  for (const LootDrop& drop : std::exchange(deferredLoot_, std::nullopt).value_or(std::vector<LootDrop>{}))
    player_.tell(drop);
}

}  // namespace practice::run
