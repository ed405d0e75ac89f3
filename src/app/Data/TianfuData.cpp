/*
 * Computes a talent's effect from its skill row, growing by the same step with each level.
 */
#include "app/Data/TianfuData.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"

namespace app {

double TianfuData::getEffectVal() const {
  const auto skill = config.find<SkillRow>(id_);
  return skill ? skill->links.nth(1) + skill->links.nth(2) * (tianfuLev_ - 1) : 0;
}

}  // namespace app
