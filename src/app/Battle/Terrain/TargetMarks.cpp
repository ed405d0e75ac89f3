/*
 * Finds the cells on which an operation can be used, puts a sign on each and remembers their
 * grids. `addSelect` drops the old marks, and `markTargets` then picks the rule for the kind of
 * marking. The rules read monsters, walls and fog as they are at that moment, so a later change
 * shows only after a new call. Operations on the whole screen get one marker from the targeting
 * and leave the list of cells empty.
 */
#include "app/Battle/Terrain/TargetMarks.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/Terrain/TerrainSurface.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "app/Common/Constants/SkillIds.h"
#include "platform/widgets/Image.h"

namespace app {

namespace {

constexpr auto kTargetSign = "ui/explorecommon/b2.png";
constexpr auto kBossSign = "ui/explorecommon/b5.png";
constexpr auto kHeroSign = "ui/explorecommon/b7.png";

}  // namespace

void TargetMarks::addSelect(Marking marking, const SkillRow* skill) {
  // The signs belong to the board, so clearing the handles alone would leave the pictures
  // standing.
  for (auto& sign : signs_) sign.remove();
  signs_.clear();
  selectCells_.clear();
  if (markTargets(marking, skill)) return;
  run_.floaters->tip(RunTip::NoTarget);
  // For the other kinds the tip is all that happens here; the operation is not ended.
  if (marking == Marking::AllMonster) run_.targeting->esc_endCurOperate();
}

bool TargetMarks::isSelectCell(int grid) const {
  return std::ranges::count(selectCells_, grid) > 0;
}

bool TargetMarks::markTargets(Marking marking, const SkillRow* skill) {
  const auto inSight = [this](int grid) { return run_.fog->isOpenedCloud(grid); };
  // Returns the wall instead of a yes, so that the cases below can ask it about the hole or its
  // flag.
  const auto freeWall = [&](int grid) -> const TerrainSoil* {
    const auto* wall = run_.terrain->top<TerrainSoil>(grid);
    return wall && inSight(grid) && !wall->getLockState() ? wall : nullptr;
  };
  // `TerrainCell::fill` gives an ordinary floor the id 0 and a bare floor its own, so a bare floor
  // is no target.
  const auto freeFloor = [this](int grid) {
    const auto* floor = run_.terrain->top<TerrainSurface>(grid);
    return floor && floor->soilId() == 0 && !run_.room->occupantAt(grid);
  };

  switch (marking) {
    case Marking::None:
      return true;
    case Marking::Skill:
      return skill && markForSkill(*skill);
    case Marking::Screen:
      // `Screen` needs a shown monster and `ToBuf` a frozen one. Neither marks a cell.
      return showScreenMarker(anyMonsterInSight(&Occupant::shown));
    case Marking::ToBuf:
      return showScreenMarker(anyMonsterInSight(&Occupant::frozen));
    case Marking::Owner:
      return markOwner();
    case Marking::AllMonster:
      return markMonsters();
    case Marking::Soil:
      return markCells([&](int grid) { return freeWall(grid) && !freeWall(grid)->isHole(); });
    case Marking::SoilTip:
      return markCells([&](int grid) { return freeWall(grid) && freeWall(grid)->getHasFlagDisplay(); });
    case Marking::ToAny:
      return markCells(inSight);
    case Marking::ToWhere:
      return markCells(freeFloor);
  }
  return false;
}

bool TargetMarks::markForSkill(const SkillRow& skill) {
  using enum SkillTargetType;
  switch (SkillTargetType(skill.aim)) {
    case Skill_TARGET_ENEMY_Specal:
    case SKill_TARGET_NineCell:
    case SKill_TARGET_ARow:
    case SKill_TARGET_AList:
      // For the ice breaker only frozen monsters count; the other skills of these kinds take any
      // attackable monster in sight.
      return markMonsters(skill.id == SkillId::IceBreaker);
    case Skill_TARGET_ENEMY_ALL:
    case SKill_TARGET_Random_NUM:
    case SKill_TARGET_JUMP_ALL:
      // No sign is drawn for these kinds: it is enough that one shown monster is in sight.
      return anyMonsterInSight(&Occupant::shown);
    case SKill_TARGET_Owner_Or_Enemy:
      // The result can be dropped, since the hero is a target even when no monster is.
      markMonsters();
      return markOwner();
    case SKill_TARGET_Owner:
      return true;
    default:
      return false;
  }
}

bool TargetMarks::markMonsters(bool onlyFrozen) {
  for (const int grid : allGrids()) {
    const auto monster = run_.room->occupantAt(grid);
    if (monster && monster->attackable && (monster->frozen || !onlyFrozen) && run_.fog->isOpenedCloud(grid))
      mark(grid, monster->rank == MonsterRank::Boss ? kBossSign : kTargetSign);
  }
  // This answers for the monsters alone because `addSelect` has emptied the list and `markOwner`
  // adds the hero only afterwards.
  return !selectCells_.empty();
}

bool TargetMarks::markOwner() {
  mark(kHeroGrid, kHeroSign);
  return true;
}

bool TargetMarks::markCells(const std::function<bool(int grid)>& isTarget) {
  for (const int grid : allGrids())
    if (isTarget(grid)) mark(grid, kTargetSign);
  return !selectCells_.empty();
}

bool TargetMarks::showScreenMarker(bool hasTarget) {
  if (hasTarget) run_.targeting->showScreenTarget();
  return hasTarget;
}

// `isTarget` names the flag of `Occupant` to test, so one search serves both shown and frozen
// monsters.
bool TargetMarks::anyMonsterInSight(bool Occupant::* isTarget) const {
  return std::ranges::any_of(allGrids(), [&](int grid) {
    const auto monster = run_.room->occupantAt(grid);
    return monster && monster->attackable && (*monster).*isTarget && run_.fog->isOpenedCloud(grid);
  });
}

// Sign and grid are added together, which keeps `isSelectCell` in agreement with what the player
// sees.
void TargetMarks::mark(int grid, const char* picture) {
  Image& sign = run_.board->adopt(make<Image>(picture), GZOrder::MAP_TOP);
  sign.setPosition(getPositionByGrid(grid)).setName(concat("target", grid));
  signs_.emplace_back(sign);
  selectCells_.push_back(grid);
}

}  // namespace app
