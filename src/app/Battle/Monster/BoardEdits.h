#pragma once
#include <optional>
#include <vector>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "platform/scene/Task.h"

namespace app {

class TerrainCell;
/// The walls and objects that skills lay or remove. A grid without a cell is skipped.
class BoardEdits : public RunPart {
 public:
  explicit BoardEdits(RunParts& run);

  /// Takes the first push of objects for that caster and skill. They are held until the room ends.
  std::optional<ElementsChanged> getSkillAddEInfo(int grid, int skillId);
  /// Lays the bait of the hero's skill, if it was pushed.
  void AddJuDuYouEr(int skillId);
  /// Lays an object, in a puff of dust.
  void addElement(int grid, int elementId);

  /// Lays a special wall in place of the wall there. A monster under it hides and loses its turn.
  void addSpeilSoil_du(int grid, int soilId);
  /// A monster devours the special wall of the cell.
  void MosterRemoveSoil_du(int grid);
  /// Marks the wall over a monster that has eaten a bait.
  void addJuduFlagSoil(int effectId, int grid);

  /// Removes the wall or object on top of each cell, one after another. Exits stay.
  Task skillRemoveSoilAndElement(std::vector<int> grids);
  /// Clears the dragon scales off the board, one after another.
  void removeLongling();

 private:
  int beginPos_;  ///< the hero's cell, under which his skills are filed
  Held<ElementsChanged> mAdd_Element;
};

}  // namespace app
