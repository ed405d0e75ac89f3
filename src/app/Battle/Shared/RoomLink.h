#pragma once
#include "app/Common/Constants/Moments.h"

namespace app {

struct SkillRow;

/// Which cells are marked as the possible targets of an operation.
enum class Marking {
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

/// What the screen and the hero ask of the standing room. `RunParts::room` is empty without one.
class RoomLink {
 public:
  /// Every monster takes the buffs, or the ends of buffs, that it holds for the moment.
  virtual void checkAllMonsterBuff(eBuff_How_Add when) = 0;
  virtual void CheckRemoveBuffByType(eBuff_How_End when) = 0;
  /// Every monster shows whether it is weak against a skill; without one, against the normal attack.
  virtual void checkAllMonsterKeZhiBySkill(const SkillRow* skill) = 0;
  /// Whether any shown monster, or the one on a cell, carries the buff.
  virtual bool isHasTheBuff(int buffId) const = 0;
  virtual bool isHasTheBuffAt(int grid, int buffId) const = 0;
  /// Whether no monster is shown.
  virtual bool IsEmptyBattleMonster() const = 0;
  /// What the hero's death cuts short will not play before he is offered the end of the run.
  virtual void heroDied() = 0;
  /// Closes the monster phase, as after a revive.
  virtual void finishMonsterStep() = 0;

  /// Does what a tap on the cell does.
  virtual void autoOperate(int grid) = 0;
  /// Replaces the target marks. Only `Marking::Skill` reads the skill.
  virtual void addSelect(Marking marking, const SkillRow* skill = nullptr) = 0;
  virtual bool isSelectCell(int grid) const = 0;
  virtual void RemoveSelect_skill() = 0;

  /// The low-health warning over the board.
  virtual void addWarning() = 0;
  virtual void removeWaringHp() = 0;
  /// Plays the effect of a bloodline's shield on a dug cell.
  virtual void removeItemEffectDun(int grid) = 0;

 protected:
  ~RoomLink() = default;
};

}  // namespace app
