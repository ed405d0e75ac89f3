#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"

namespace app {

class TerrainSoil;
struct Occupant;

/// The rules by which a monster that is awake locks the walls on the eight cells around it. Each operation
/// takes the cell of the monster.
class Guards : public RunPart {
 public:
  explicit Guards(RunParts& run) : RunPart(run, "guards") {}

  /// Locks the walls around the cell if its monster is a guard.
  void addLock(int grid);
  /// Closes the locks around the cell that no monster on another cell holds: its own has died, fallen asleep
  /// or is being replaced. For a successor, call `addLock` afterwards.
  void removeLock(int grid);
  /// The same without the closing animation, for a monster that is about to move away.
  void removeLockNow(int grid);
  /// Takes the warning markers off the objects around the cell that no sleeper on another cell watches. They
  /// stay armed.
  void clearWarnings(int grid);

 private:
  std::vector<TerrainSoil*> wallsAround(int grid) const;
  /// Whether a monster next to `grid`, other than the one on `except`, is as `holds` asks.
  bool anyOtherAround(int grid, int except, bool (*holds)(const Occupant&)) const;
};

}  // namespace app
