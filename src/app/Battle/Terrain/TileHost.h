#pragma once
#include <optional>

namespace app {

/// What the terrain knows of the monster on a cell.
struct Occupant {
  bool shown = false;
  bool attackable = false;  ///< shown, and neither dead nor dying
  bool asleep = false;
  bool guarding = false;  ///< shown, awake, and of a kind that locks the walls around it
  int rank = 0;           ///< `isboss` of its row
  bool frozen = false;
};

/// What tiles and the other parts of the terrain ask of the room.
class TileHost {
 public:
  /// The monster on a cell, hidden or shown.
  virtual std::optional<Occupant> occupantAt(int grid) const = 0;
  /// Reveals the monster on a cell, which then locks the walls around it unless told not to. False if there
  /// is none.
  virtual bool insertOneMonster(int grid, bool withoutLocks = false) = 0;
  /// The player has confirmed the dialog of the puzzle object on a cell.
  virtual void SetElementResult(int grid) = 0;
  /// Counts a press of a lamp. False while the riddle takes none; the lamp then sends nothing.
  virtual bool PressLampBulb() = 0;
  /// A wall has got the mark of a hidden monster.
  virtual void monsterMarked() = 0;

 protected:
  ~TileHost() = default;
};

}  // namespace app
