#pragma once
#include <optional>

#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// Walls, objects and loot on the cells.
class BoardReport : Reporter {
 public:
  using Reporter::Reporter;

  void wallsLaid(int caster, int skill, const Grids& grids, int wall);
  void wallsDevoured(const Monster& monster, int skill, const Grids& grids);
  /// Element 0: the cells were cleared.
  void elementsLaid(int caster, int skill, const Grids& grids, int element);
  void marks();
  void digDrop(int grid);
  void roomCleared(int reward, int grid);
  void loot(int grid, int gold, const Items& items, bool warehouseFull);
  /// From now on loot waits for `sendDeferredLoot`.
  void deferLoot() { deferredLoot_.emplace(); }
  /// Gold that a skill of the hero has found on a cell.
  void goldFound(int grid, int amount);
  void tombstoneItems(int grid, const Items& items, bool warehouseFull);
  void sendDeferredLoot();

 private:
  std::optional<std::vector<LootDrop>> deferredLoot_;
};

}  // namespace practice::run
