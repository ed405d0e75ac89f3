#pragma once
#include <functional>

#include "app/Battle/Shared/RunPart.h"
#include "app/Battle/UI/OperateTip.h"
#include "app/Common/Config/Cells.h"

namespace app {

class ComOperateGrid;
class SkGrid;
enum class Input;
enum class Marking;
struct SkillRow;

/// Something that the player chose and that waits for its target: a card, the normal attack or an object of
/// the board.
struct OperationUnit {
  Handle<Node> node;  ///< once it is gone, neither callback is called
  /// Gets the marked cell that was tapped, or `kNoGrid` for a tap on the whole screen. It ends the operation
  /// itself.
  std::function<void(int grid)> spellCurOperate;
  /// The operation has ended, in whatever way.
  std::function<void()> removeSelect = {};
  /// The row of a chosen card that can be cast.
  Row<SkillRow> skill = {};
};

/// What an object of the board can be aimed at.
enum class ObjectTargets { MarkedWalls = 1, Monsters = 2 };

/// The choice of a target: holds the one pending operation, has the board mark its targets and hands it the
/// tap.
class PveAdvBattleUI : public RunPart {
 public:
  explicit PveAdvBattleUI(RunParts& run);

  /// Whether the player may choose an action now. A refusal shows its tip.
  bool ifOperate();

  // Each of these replaces the pending operation and marks the targets of the new one.
  void addCurOperateTip(const ComOperateGrid& attack, OperationUnit unit);
  void addCurOperateTipSkill(const SkGrid& card, OperationUnit unit);
  void addCurOperateTerrain(OperationUnit unit, ObjectTargets targets);
  void addCurOperateItem(OperationUnit unit, Marking marking);

  /// Lets a tap anywhere on the board cast the pending operation.
  void showScreenTarget();
  /// A tap on the board while an operation waits: a marked cell goes to its unit, any other cancels it.
  void Operate_skSeTag(int grid, bool isMarked);
  /// Ends the pending operation with its marks, hint and tip.
  void esc_endCurOperate();
  /// The same for an operation that can go on no longer. Without one, nothing changes.
  void cancel();

  /// The row of the chosen card, if that can be cast.
  const SkillRow* chosenSkill() const { return unit_.skill.get(); }
  /// The monsters show whether they are weak to it, and without one to the normal attack.
  void markWeaknesses();

  /// The node whose operation waits, or nothing.
  Node* selectUnit() const { return unit_.node.get(); }

 private:
  void choose(Input kind, OperationUnit unit);
  void release();
  void cast(int grid);
  void markTargets(const SkillRow& skill);

  OperateTip tip_;
  OperationUnit unit_;
};

}  // namespace app
