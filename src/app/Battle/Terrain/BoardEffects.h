#pragma once
#include <string_view>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

/// The effects that play on the board and belong to no tile or monster. A task ends with its effect; on a
/// grid outside the room nothing plays, and it ends at once. An empty `clip` is the effect's default
/// animation.
class BoardEffects : public RunPart {
 public:
  explicit BoardEffects(RunParts& run) : RunPart(run, "boardEffects") {}

  static constexpr int kCoinBurst = 190;

  /// The knock that comes before a wall falls.
  Task knock(int grid);
  /// The knock of a refused tap.
  void removeSoilEffect(int grid);
  /// The puff under which a tile goes. The caller removes the tile at once.
  void removeItemEffect(int grid);
  /// Coins fall out of a dug wall.
  Task dropEffect(int grid, int effectId, std::string_view clip);
  /// A hero's skill breaks the wall of a cell, unless that is the hole: its effect starts, the fog opens and
  /// the monster there is revealed, all at once. The caller lets the monsters recheck their buffs.
  void skillRemoveSoil(int grid, int effectId, std::string_view clip = {});

  /// An effect in the middle of a cell, as high as its wall. The coin burst stands on the cell's lower edge.
  Task addEffectToPos(int grid, int effectId, std::string_view clip = {});
  /// An effect in the middle of a cell, over its wall: a blast or a falling fire.
  Task trapEffect(int grid, int effectId);
  /// The bomb of a skill, on the cell's lower edge.
  Task skillBombEffect(int grid, int effectId, std::string_view clip = {});
  /// The absorbing effect of the balancing skill. This task ends after 0.2 s, while the effect plays on.
  Task skillBalanceEffect(int grid, int effectId, std::string_view clip = {});
  /// One orb of that skill from a cell to another; from a cell to itself it flies to the hero.
  Task skillBalanceFly(int fromGrid, int toGrid);
  /// The effect of a skill over the whole screen, if its row names one.
  void skillShowEffect(int skillId);
  /// A dig has counted for the suppression gauge.
  void suppressionEffect(int grid);
  /// A bloodline gives shield for a dig.
  void removeItemEffectDun(int grid);
  /// The key is picked up: every touch is blocked until its effect, or the room, has ended.
  void keyEffect();
  /// Flashes the alarm over the board.
  Task playAlarm();
  /// Shakes the board; see `tools::shake`.
  void shake(double dt, Vec2 strength, Vec2 ratio);

 private:
  struct Placement;
  Task playOnCell(int grid, int effectId, std::string_view clip, const Placement& placement);
};

}  // namespace app
