#pragma once
#include <functional>
#include <vector>

#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunPart.h"

namespace app {

/// Marks the cells on which the pending operation can be cast, or says that there are none.
class TargetMarks : public RunPart {
 public:
  explicit TargetMarks(RunParts& run) : RunPart(run, "targetMarks") {}

  /// Replaces the marks. Only `Marking::Skill` reads the skill.
  void addSelect(Marking marking, const SkillRow* skill = nullptr);

  bool isSelectCell(int grid) const;
  /// The marked grids.
  const std::vector<int>& selectCells() const { return selectCells_; }

 private:
  // Each of these tells whether the operation has a target.
  bool markTargets(Marking marking, const SkillRow* skill);
  bool markForSkill(const SkillRow& skill);
  bool markMonsters(bool onlyFrozen = false);
  bool markOwner();
  bool markCells(const std::function<bool(int grid)>& isTarget);
  bool showScreenMarker(bool hasTarget);

  bool anyMonsterInSight(bool Occupant::* isTarget) const;
  void mark(int grid, const char* picture);

  std::vector<int> selectCells_;
  std::vector<Handle<Node>> signs_;
};

}  // namespace app
