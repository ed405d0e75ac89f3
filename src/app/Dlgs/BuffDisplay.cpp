/*
 * Casts the config number straight to the enum, so a number without an enumerator passes through
 * unchanged.
 */
#include "app/Dlgs/BuffDisplay.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"

namespace app {

BuffDisplay displayOfBuff(int buffID) {
  const auto row = config.find<SkBuffRow>(buffID);
  return BuffDisplay(row ? row->xianshi : 0);
}

}  // namespace app
