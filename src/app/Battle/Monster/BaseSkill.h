#pragma once
#include "app/Common/Config/Cells.h"

namespace app {

struct SkillRow;

/// One skill of a monster: its row of the skill table, never null.
using BaseSkill = Row<SkillRow>;

/// Column `type` of a monster's skill.
inline constexpr int kActiveSkill = 1;
inline constexpr int kPassiveSkill = 2;

}  // namespace app
