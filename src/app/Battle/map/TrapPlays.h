#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct TriggerTrapResult;

/// Plays a trap that the server has set off, and blocks the hero meanwhile. A strike that can land after that
/// reserves what it will take: a tap on such a wall would reach what lies under it.
class TrapPlays : public RunPart {
 public:
  explicit TrapPlays(RunParts& run);

  /// All that a trap does to a cell: its wall falls, the fog opens, its monster dies.
  void strike(int grid);

 private:
  using Grids = std::vector<int>;

  Task OnCmdTriggerTrap(TriggerTrapResult reply);
  Task playFor(const TriggerTrapResult& reply);
  Task OnTriggerTrapBomb(Grids bombs, Grids targets);
  Task OnTriggerTrapBolt(int bolt, Grids targets, bool leavesWithPuff);
  Task OnTriggerTrapAltar(int altar, Grids targets, int fireEffect);
  Task OnTriggerTrapAltar1(int altar, int target, int fireEffect);

  Task setOff(int grid);
  Task finishDeaths();
  Task blast(Grids targets);
  Task explode(int grid);
  Task shoot(int bolt, Grids targets);
  Task burn(int grid, int fireEffect, double delay);
  void removeTrap(int grid, bool withPuff);
  /// Takes the wall off a cell, unless it is the hole, and shows its monster, which locks nothing.
  void UpdateTrapTile(int grid);
  /// The monster on a cell takes the hit points held for a trap, and dies in any case.
  void UpdateMonsterHurt(int grid);

  std::vector<Task> lateStrikes_;  ///< those of the last trap that can land after its play has ended
};

}  // namespace app
