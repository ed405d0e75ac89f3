#pragma once
#include <optional>

#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

struct SkillRow;

/// Which cells are marked as the possible targets of an operation.
enum class Marking {
  None,
  Skill,       ///< by the skill's aim
  Screen,      ///< none; the layer over the whole screen shows if a monster is in sight
  Owner,       ///< the hero's cell
  AllMonster,  ///< the monsters in sight; without one the operation is cancelled
  Soil,        ///< the walls in sight
  SoilTip,     ///< those of them that show a mark
  ToAny,       ///< every cell in sight
  ToWhere,     ///< every free floor
  ToBuf,       ///< for the skill that needs a frozen monster
};

/// What others know of the monster on a cell.
struct Occupant {
  bool shown = false;
  bool attackable = false;  ///< shown, and neither dead nor dying
  bool asleep = false;
  bool guarding = false;  ///< shown, awake, and of a kind that locks the walls around it
  int rank = 0;           ///< `isboss` of its row
  bool frozen = false;
};

/// What the screen, the hero, the terrain and the monsters tell the standing room, and what they ask of it.
/// `RunParts::room` is empty without one.
class RoomLink {
 public:
  // What has happened. The room knows who acts on it.
  /// The living hero has other hit points than before.
  virtual void heroHpChanged() = 0;
  /// His action is over, and no monster phase follows.
  virtual void heroActionOver() = 0;
  /// What his death cuts short will not play before he is offered the end of the run.
  virtual void heroDied() = 0;
  /// The monster phase in which he died is over.
  virtual void heroRevived() = 0;
  /// A bloodline has given him shield for the dig of a cell.
  virtual void shieldDug(int grid) = 0;
  /// A wall has got the mark of a hidden monster.
  virtual void monsterMarked() = 0;
  /// A wall now covers the monster on a cell: it takes no turn in the running phase.
  virtual void monsterCovered(int grid) = 0;
  /// A monster's death has played: its held loot falls and its experience flies.
  virtual void monsterDied(int grid) = 0;
  /// A monster has left the board with its record: the doors, the puzzle and the sweep of a cleared room may
  /// go on.
  virtual void monsterLeft() = 0;
  /// All else has followed from a monster's death.
  virtual void monsterDeathOver() = 0;
  /// The player has confirmed the dialog of the puzzle object on a cell.
  virtual void SetElementResult(int grid) = 0;

  /// The monster on a cell, hidden or shown.
  virtual std::optional<Occupant> occupantAt(int grid) const = 0;
  /// Reveals the monster on a cell, which then locks the walls around it unless told not to. False if there
  /// is none.
  virtual bool insertOneMonster(int grid, bool withoutLocks = false) = 0;
  /// Each shown monster marks whether it is weak to the skill; without one, to the normal attack.
  virtual void checkAllMonsterKeZhiBySkill(const SkillRow* skill) = 0;
  /// Replaces the target marks. Only `Marking::Skill` reads the skill.
  virtual void addSelect(Marking marking, const SkillRow* skill = nullptr) = 0;
  /// Does what a tap on the cell does.
  virtual void autoOperate(int grid) = 0;
  /// Counts a press of a lamp. False while the riddle takes none; the lamp then sends nothing.
  virtual bool PressLampBulb() = 0;
  /// A death keeps this until the monster has left, so that no wall is dug just before the sweep.
  virtual Subscription expectSweep() = 0;

 protected:
  ~RoomLink() = default;
};

}  // namespace app
